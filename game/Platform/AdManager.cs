namespace Festival.Game.Platform;

public readonly record struct AdVideoRewardAcquireEvent;

/// <summary>Adverts that the player chooses to watch, and what they bring.</summary>
public sealed class AdManager : Component
{
    /// <summary>Without adverts in the game every offer counts as watched.</summary>
    public bool HasVideo => App.Instance.AccountManager.IsNoAds() || SdkAdManager.IsRewardVideoReady();

    /// <summary>Grants the offer once its advert has been watched; at once for a ticket or a player without adverts.</summary>
    /// <param name="isAdTicket">The caller has already spent the ticket.</param>
    /// <param name="param">Handed to the callback, so that it knows what was asked for.</param>
    public void ShowRewardVideo(VideoSceneId sid, Action<object?> adVideoCallback, bool isAdTicket = false, object? param = null)
    {
        bool isFree = isAdTicket || App.Instance.AccountManager.IsNoAds();
        if (isFree)
            Reward(sid, adVideoCallback, param, isFree);
        else if (HasVideo)
            SdkAdManager.ShowRewardVideo(sid.ToString(), () => Reward(sid, adVideoCallback, param, isFree));
    }

    private static void Reward(VideoSceneId sid, Action<object?> adVideoCallback, object? param, bool isFree)
    {
        adVideoCallback(param);
        AnalyticsManager.OnGetVideoReward(sid, isFree);
        MessageSystem.Send(new AdVideoRewardAcquireEvent());
    }
}
