namespace Festival.Game.Management;

// What only stages have to tell, and the quest that waits in this area.
public sealed partial class DevZoneUpgradePage
{
    public SceneObject StageInfoUi = null!;
    public DevZoneUpgradeStageProperty StageProperty_Income = null!;
    public DevZoneUpgradeStageProperty StageProperty_SettlementAmount = null!;
    public DevZoneUpgradeStageProperty StageProperty_CustomerCount = null!;
    public DevZoneUpgradeStageProperty StageProperty_ElectricityConsumption = null!;
    public DevZoneUpgradeStageProperty StageProperty_CurrentSinger = null!;
    public DevZoneUpgradeStageProperty StageProperty_SingerBonus = null!;

    public SceneObject QuestQuickArea = null!;
    public Text QuickTextName = null!;
    public ProgressBar QuickImgProgressFill = null!;
    public Text QuickTextProgress = null!;
    public Sequence QuestShine = null!;

    private ChapterQuestModel? _quickQuest;

    // Every hour ends, whether or not somebody has played, and the next one begins with it.
    private void OnHourOver(ShowLifeCycleEndEventData e) => OnShowChanged(e.ShowActionInfos);
    private void OnShowOver(ShowOverEventData e) => OnShowChanged(e.ShowActionInfos);

    private void OnShowChanged(List<ShowActionInfo> shows)
    {
        if (IsShown && shows.Exists(show => show.StageId == Target!.DevZoneId))
            RefreshStage();
    }

    private void RefreshStage()
    {
        var area = Target!;
        var shows = App.Instance.ShowScheduleManager;
        int audience = SimManager.Instance.StageAiFlowList.Find(flow => flow.StageDevZone == area)?.TotalActorCount ?? 0;
        // Between two shows the last one is still there to be paid, but nobody plays any more.
        bool isPlaying = shows.IsStageRunning(area.DevZoneId);
        StageProperty_Income.SetData(FormatUtility.FormatMoneyInSmallBox(isPlaying ? shows.GetCurrentEstimatedShowIncome(area.DevZoneId) : 0));
        StageProperty_SettlementAmount.SetData(FormatUtility.FormatMoneyInSmallBox(area.ShowProperty_TotalSettlementAmount));
        StageProperty_CustomerCount.SetData($"{audience}/{TableManager.Tables.TbStageInfo.Get(area.DevZoneId).MaxAudienceCapacity}");
        StageProperty_ElectricityConsumption.SetData(Number(area.ShowProperty_TotalElectricityConsumption));
        if (!isPlaying || !shows.TryGetStageCurrentMusician(area.DevZoneId, out var musicians))
        {
            StageProperty_CurrentSinger.SetData(UiUtility.GetText(GameUiConfig.Instance.StageProperty_NotExistCurrentSingerIdt));
            StageProperty_SingerBonus.SetData(UiUtility.GetText(GameUiConfig.Instance.StageProperty_NotExistSingerBonusIdt));
            return;
        }
        StageProperty_CurrentSinger.SetData(UiUtility.GetText(musicians[0].Name));
        StageProperty_SingerBonus.SetData(FormatUtility.FormatMoneyInSmallBox(musicians[0].MusicStudioBonusCurrent));
    }

    private void OnQuestProgress(QuestModel.QuestProgressUpdateEvent e) => RefreshQuest();

    private void RefreshQuest()
    {
        if (!IsShown)
            return;
        var look = App.Instance.ChapterTaskManager.GetQuestQuickLook(Target!);
        QuestQuickArea.SetActive(look != null);
        if (look != null)
        {
            // The one before is done: this one is announced.
            if (_quickQuest != null && _quickQuest.QuestId != look.QuestId)
                QuestShine.Restart();
            QuickTextName.Value = look.GetQuickQuestDescStr();
            QuickImgProgressFill.Value = look.FinalProgress;
            QuickTextProgress.Value = look.GetProcessDesc();
        }
        _quickQuest = look;
    }
}
