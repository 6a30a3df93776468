namespace Festival.Game.WorldTour;

/// <summary>Concerts abroad and the agency that books them.</summary>
public sealed partial class WorldTourManager : IRecorderHandler, IFeature
{
    public readonly record struct WorldTourSystemUnlockEventData;

    private SecondTicker _ticker;

    public bool IsBaseFunctionValid { get; private set; }

    /// <summary>New letters have come, or a band is back.</summary>
    public bool MainPageEntryAttentionEnable => IsBaseFunctionValid && (CheckIsTimeOver || HasShow(WorldTourShowActionState.WaitingComplete));

    private static WorldTourConfig Config => WorldTourConfig.Instance;
    private static Tables Tables => TableManager.Tables;

    public void Init()
    {
        if (IsBaseFunctionValid)
        {
            MessageSystem.Send(new WorldTourSystemUnlockEventData());
            return;
        }
        MessageSystem.Register<GlobalPlayerLevelChangeEvent>(TryUnlock);
        MessageSystem.Register<ChapterTaskManager.StartNewChapter>(TryUnlock);
        TryUnlock(0);
    }

    public void Update()
    {
        if (!IsBaseFunctionValid)
            return;
        UpdateAgencyRefreshTime();
        if (_ticker.Step(Time.UnscaledDelta))
            CheckShowsTimeUp();
    }

    public void ResetOnDayPass()
    {
        using var save = new RecordTransaction(ETransactionName.WorldTourResetOnDayPass);
        (DailyFreshCount, DailyAdsFreshCount, WorldTourSkipAdsFreshCount) = (0, 0, 0);
    }

    private void TryUnlock<T>(T e)
    {
        if (IsBaseFunctionValid || !UnlockConditionUtility.IsReached(Config.UnlockPlayerLevel, Config.UnlockChapterTaskMapId, Config.UnlockChapterId))
            return;
        IsBaseFunctionValid = true;
        // The first letters lie on the desk already.
        ShowActionFreshCount = SearchSeconds;
        MessageSystem.Send(new WorldTourSystemUnlockEventData());
    }
}
