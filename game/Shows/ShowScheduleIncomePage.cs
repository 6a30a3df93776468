namespace Festival.Game.Shows;

/// <summary>What a show earns, and how much more a larger line-up would.</summary>
public sealed class ShowScheduleIncomePage : DataPage<ShowScheduleIncomePage, (StageModel Stage, int Hour)>
{
    public Button BtnClose = null!;
    public Text CashText = null!;
    public Text BounsPerfectText = null!;
    public List<ShowScheduleIncomeTipsItem> TipsItemList = [];

    protected override void Awake()
    {
        CloseBy(BtnClose);
        this.Listen<DataStatisticsChangeEvent>(_ => Refresh());
    }

    protected override void OnOpenBefore() => Refresh();

    private void Refresh()
    {
        var (currStageModel, hour) = Data;
        var show = currStageModel.ScheduleList[hour];
        var musicians = App.Instance.MusicianManager.GetMusicianModel(show.GetLineUp());
        int cash = App.Instance.ShowScheduleManager.GetStageGroupIdIncome(currStageModel, hour);
        CashText.Value = $"x{FormatUtility.FormatMoney(cash)}";
        BounsPerfectText.Value = $"x{FormatUtility.FormatPercent(currStageModel.GetBonus(musicians.Count - 1))}";
        for (int i = 0; i < TipsItemList.Count; i++)
        {
            TipsItemList[i].Object.SetActive(i < currStageModel.SlotNum);
            if (i < currStageModel.SlotNum)
                TipsItemList[i].UpdateSlotData(musicians, i + 1, currStageModel.GetBonusString(i));
        }
    }
}
