namespace Festival.Game.Platform;

public readonly record struct AdVideoRewardAcquireEvent;

/// <summary>Adverts that the player chooses to watch, and what they bring.</summary>
public sealed class AdManager : Component
{
    private const string Watched = "ads";

    /// <summary>How the latest reward was paid for, as reports name it.</summary>
    public string Payment { get; private set; } = "";

    /// <summary>Without adverts in the game every offer counts as watched.</summary>
    public bool HasVideo => App.Instance.AccountManager.IsNoAds() || SdkAdManager.IsRewardVideoReady();

    /// <summary>Grants the offer once its advert has been watched; at once for a ticket or a player without adverts.</summary>
    /// <param name="isAdTicket">Spends a ticket instead; it and what it brings are one save.</param>
    /// <param name="param">Handed to the callback, so that it knows what was asked for.</param>
    public void ShowRewardVideo(VideoSceneId sid, Action<object?> adVideoCallback, bool isAdTicket = false, object? param = null)
    {
        var account = App.Instance.AccountManager;
        if (isAdTicket)
        {
            if (!account.IsAdTicketEnough(1))
                return;
            using var save = new RecordTransaction(ETransactionName.AdTicketChange);
            account.CostAdTicket(1);
            Reward(sid, adVideoCallback, param, "ads_coupons");
        }
        else if (account.IsNoAds())
            Reward(sid, adVideoCallback, param, "noads");
        else if (HasVideo)
        {
            SdkAdManager.ShowRewardVideo(sid.ToString(), () => Reward(sid, adVideoCallback, param, Watched));
            AnalyticsManager.OnRewardAdShowSucc(sid);
        }
    }

    /// <summary>For offers that are tapped themselves: pays in the way that the player has now, with a ticket before a video.</summary>
    public void Pay(VideoSceneId sid, Action reward)
    {
        var account = App.Instance.AccountManager;
        bool isAdTicket = !account.IsNoAds() && account.IsAdTicketEnough(1);
        if (!isAdTicket && !HasVideo)
            GameMessageManager.ShowRefusal(GameMessageConfig.Instance.HintToast_AdNotLoadIdt);
        else
            ShowRewardVideo(sid, _ => reward(), isAdTicket);
    }

    private void Reward(VideoSceneId sid, Action<object?> adVideoCallback, object? param, string payment)
    {
        Payment = payment;
        adVideoCallback(param);
        // The same offer may stand there again: a double click takes it once.
        CanvasRoot.Current.Pointer.AskForPause();
        AnalyticsManager.OnGetVideoReward(sid, isFree: payment != Watched);
        MessageSystem.Send(new AdVideoRewardAcquireEvent());
    }
}
