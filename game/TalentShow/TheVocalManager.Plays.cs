namespace Festival.Game.TalentShow;

// A play: what it costs, and what its score brings. The page shows it.
public sealed partial class TheVocalManager
{
    /// <summary>Musicians on a stage.</summary>
    public const int SlotCount = 5;

    private const string SpeedUpKey = "TheVocalSystem_IsMiniGameSpeedUp";

    /// <summary>The player is in the theatre, and the season waits for him.</summary>
    public static bool IsMiniGameRunning => App.Instance.UIManager.IsPageOpen(UIPageId.TheVocalMiniGamePage);

    /// <summary>Shows run three times as fast.</summary>
    public static bool IsMiniGameSpeedUp
    {
        get => Preferences.GetInt(SpeedUpKey, 1) == 1;
        set => Preferences.SetInt(SpeedUpKey, value ? 1 : 0);
    }

    /// <summary>Opens the theatre. A second click finds it open.</summary>
    public void EnterMiniGameFunction()
    {
        if (!IsMiniGameRunning)
            App.Instance.UIManager.OpenPage(UIPageId.TheVocalMiniGamePage);
    }

    public bool CanPay(TheVocalStageModel stage) => Account.IsShowTicketEnough(stage.Info.CostShowTicket);

    /// <returns>False, and nothing is spent, without a ticket.</returns>
    internal bool PayForPlay(TheVocalStageModel stage)
    {
        if (!CanPay(stage))
            return false;
        Account.CostShowTicket(stage.Info.CostShowTicket);
        AnalyticsManager.OnTheVocalStageStart(RunningThemeModel.Id, stage.Id);
        MessageSystem.Send(new DeedEvent(Deed.JoinTheVocalAction));
        return true;
    }

    /// <summary>Pays the targets that a play has reached so far, and sees to it that its score is soon saved.</summary>
    /// <param name="from">Where the rewards fly from, when somebody is looking.</param>
    internal static void ApplyStageReward(TheVocalStageModel stage, long score, SceneObject? from)
    {
        var due = stage.TakeDueTargets(score);
        if (due.Count > 0)
            RewardManager.Pay(ETransactionName.TheVocalStageChange, due.ConvertAll(static target => target.Reward.ToCommon()), from);
        RecordManager.SaveSoon();
    }

    /// <summary>A play is over.</summary>
    internal StageScoreApplyResult ApplyStageScore(TheVocalStageModel stage, long score)
    {
        using var save = new RecordTransaction(ETransactionName.TheVocalStageChange);
        ApplyStageReward(stage, score, from: null);
        bool isNewRecord = stage.AddScore(score);
        UpdatePlayerRankScore(stage, score);
        return new(stage.HowManyTargetRewardApplied, score, isNewRecord);
    }

    /// <summary>The game broke off in the middle of a play: the ticket is spent, so what was played counts.</summary>
    private void FinishBrokenPlay()
    {
        if (RunningThemeModel.StageModelList.FirstOrDefault(static stage => stage.UnfinishedScore > 0) is { } stage)
            ApplyStageScore(stage, stage.UnfinishedScore);
    }
}
