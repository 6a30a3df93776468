namespace Festival.Game;

/// <summary>The one way in which the game pays: granted, saved and on its way to the counters in one call.</summary>
public sealed partial class RewardManager : Component
{
    /// <param name="from">Rewards fly from here, and counters change when they arrive. Without it they change at once.</param>
    /// <param name="onLanded">Everything has arrived.</param>
    /// <returns>What was really gained, in the order of the rewards.</returns>
    public static List<RewardResult> Pay(ETransactionName reason, IEnumerable<CommonRewardData> rewards, SceneObject? from = null, Action? onLanded = null)
    {
        var results = Grant(reason, rewards, isTold: from == null);
        Show(results, from, onLanded);
        return results;
    }

    public static RewardResult Pay(ETransactionName reason, CommonRewardType type, int value, SceneObject? from = null, Action? onLanded = null) =>
        Pay(reason, [new CommonRewardData { RewardType = type, Value = value }], from, onLanded) is [var result] ? result : new(type, value, 0);

    /// <summary>Cash that was reckoned elsewhere: it may be more than a reward can hold.</summary>
    public static void PayCash(ETransactionName reason, long amount, SceneObject? from = null, Action? onLanded = null)
    {
        using (new RecordTransaction(reason))
            App.Instance.SimManager.AddCash(amount, isSendMessage: from == null);
        if (from != null)
            App.Instance.FlyItemHelper.FlyItem(FlyEffectsType.Cash, from, onEffectFinish: onLanded, gain: amount);
        else
            onLanded?.Invoke();
    }

    /// <summary>Pays at once and shows it in a dialog. It flies to its counters when the player takes it, and then musicians step out.</summary>
    public static List<RewardResult> PayInDialog(ETransactionName reason, IEnumerable<CommonRewardData> rewards, string title = "", Action? onTaken = null)
    {
        var results = Grant(reason, rewards, isTold: false);
        ShowRewardsDialogPage(results, title, onTaken);
        return results;
    }

    /// <summary>Pays now. The counters learn of it from <see cref="Show"/> or <see cref="ShowRewardsDialogPage"/>, one of which must follow.</summary>
    public static List<RewardResult> PayUnseen(ETransactionName reason, IEnumerable<CommonRewardData> rewards) => Grant(reason, rewards, isTold: false);

    /// <summary>Shows what has been paid: it flies to its counters, and musicians step out.</summary>
    public static void Show(List<RewardResult> results, SceneObject? from, Action? onLanded = null)
    {
        App.Instance.GachaManager.Reveal(results);
        if (from != null)
            Fly(results, from, onLanded);
        else
            onLanded?.Invoke();
    }

    private static List<RewardResult> Grant(ETransactionName reason, IEnumerable<CommonRewardData> rewards, bool isTold)
    {
        using var save = new RecordTransaction(reason);
        var results = new List<RewardResult>();
        foreach (var reward in rewards)
        {
            var result = new RewardResult(reward.RewardType, reward.Value, reward.Value) { IsTold = isTold };
            if (Grant(result, reward.IntParameterList, needMessage: isTold))
                results.Add(result);
        }
        return results;
    }

    /// <summary>One flight for each kind.</summary>
    private static void Fly(IEnumerable<RewardResult> results, SceneObject from, Action? onLanded = null)
    {
        var kinds = results.Where(static result => FlightOf(result) != null).GroupBy(static result => FlightOf(result)!.Value).ToList();
        int flying = kinds.Count;
        foreach (var kind in kinds)
            App.Instance.FlyItemHelper.FlyItem(kind.Key, from, onEffectFinish: OnLanded, gain: kind.Sum(TakeNews));
        if (flying == 0)
            onLanded?.Invoke();

        void OnLanded()
        {
            if (--flying == 0)
                onLanded?.Invoke();
        }
    }

    /// <summary>For counters that nothing flew to.</summary>
    private static void Tell(IEnumerable<RewardResult> results)
    {
        foreach (var result in results)
            if (!result.IsTold && FlightOf(result) is { } kind)
                FlyItemTargets.Announce(kind, TakeNews(result));
    }

    /// <summary>What its counter does not know yet.</summary>
    private static long TakeNews(RewardResult result)
    {
        long news = result.IsTold ? 0 : result.resultValue;
        result.IsTold = true;
        return news;
    }

    private static FlyEffectsType? FlightOf(RewardResult result) => result.rewardType switch
    {
        CommonRewardType.Cash => FlyEffectsType.Cash,
        CommonRewardType.LikeRealMinutes => FlyEffectsType.Likes,
        CommonRewardType.ShopAssistant when result.isAssistantConvert => FlyEffectsType.Diamond,
        CommonRewardType.MusicianFragmentC => FlyEffectsType.MusicianFragmentC,
        CommonRewardType.MusicianFragmentB => FlyEffectsType.MusicianFragmentB,
        CommonRewardType.MusicianFragmentA => FlyEffectsType.MusicianFragmentA,
        CommonRewardType.MusicianFragmentS => FlyEffectsType.MusicianFragmentS,
        var type => Currency.Of(type)?.Flight,
    };
}
