namespace Festival.Game.Management;

/// <summary>The festival in numbers: today's income and visitors, all areas, and who helps to earn more.</summary>
public sealed class DataStatisticsPage : UIPage
{
    public Button CloseButton = null!;
    public Tabs TabPageInfos = null!;

    public SceneObject DataOverviewTab = null!;
    public Text DayTotalIncomeText = null!;
    public Text DayStageIncomeText = null!;
    public Text DayTradeIncomeText = null!;
    public Text DayTipIncomeText = null!;
    public DataStatisticsPage_CustomerFlow DayCustomerFlow = null!;
    public DataStatisticsPage_CustomerFlow DayTicketEfficiency = null!;
    public DataStatisticsPage_CustomerFlow DayStageCustomer = null!;

    public VirtualList DataZoneTab = null!;
    public VirtualList BuffTab = null!;

    private List<DevZone> _areas = [];
    private List<StatisticsBuff> _buffs = [];

    private static SimManager Sim => SimManager.Instance;

    protected override void Awake()
    {
        CloseBy(CloseButton);
        TabPageInfos.Changed += OnTabChanged;
        this.Listen<DataStatisticsChangeEvent>(OnChanged);
    }

    protected override void OnOpenBefore()
    {
        App.Instance.UIManager.TryClosePage(UIPageId.TopInfoPage);
        Sim.UpdateDataStatistics();
        TabPageInfos.Select(0);
        ShowTab(0);
    }

    protected override void OnCloseBefore() => SingerUIUtility.TryShowTopInfoPage();

    private void OnChanged(DataStatisticsChangeEvent e)
    {
        RefreshOverview();
        DataZoneTab.Refresh();
    }

    private void OnTabChanged(int tab)
    {
        AudioManager.PlaySound(AudioClipName.ClickUI);
        ShowTab(tab);
    }

    private void ShowTab(int tab)
    {
        DataOverviewTab.SetActive(tab == 0);
        DataZoneTab.SetActive(tab == 1);
        BuffTab.SetActive(tab == 2);
        switch (tab)
        {
            case 0:
                RefreshOverview();
                break;
            case 1:
                _areas = [.. Sim.DevZoneList.Where(static area => area.Level > 0 && area.Info.OrderInDataStatisticsPage != null).OrderBy(static area => area.Info.OrderInDataStatisticsPage)];
                DataZoneTab.Show<DataStatisticsPage_ZoneData>(_areas.Count, (cell, index) => cell.SetData(_areas[index], GoTo));
                break;
            case 2:
                _buffs = StatisticsBuff.List();
                BuffTab.Show(_buffs.Count, FillBuff, index => _buffs[index].IsTitle ? "buffTitle" : "buffInfo");
                break;
        }
    }

    private void RefreshOverview()
    {
        DayTotalIncomeText.Value = FormatUtility.FormatMoney(Sim.DayTotalIncome);
        DayStageIncomeText.Value = FormatUtility.FormatMoneyInSmallBox(Sim.DayStageIncome);
        DayTradeIncomeText.Value = FormatUtility.FormatMoneyInSmallBox(Sim.DayTradeIncome);
        DayTipIncomeText.Value = FormatUtility.FormatMoneyInSmallBox(Sim.DayTipIncome);
        DayCustomerFlow.SetData(Sim.DayCustomerFlow, Sim.DayCustomerFlowStable);
        DayTicketEfficiency.SetData(Sim.DayTicketEfficiency, Sim.DayTicketEfficiencyStable);
        DayStageCustomer.SetData(Sim.DayStageCustomer, Sim.DayStageCustomerStable);
    }

    private void FillBuff(SceneObject cell, int index)
    {
        var buff = _buffs[index];
        if (buff.IsTitle)
            cell.GetComponent<DataStatisticsPage_BuffTitle>()!.SetData(buff.Text);
        else
            cell.GetComponent<DataStatisticsPage_BuffInfo>()!.SetData(buff, GoTo);
    }

    private void GoTo(DevZone area)
    {
        Close();
        area.OpenSelectedUi(reopen: false, isPlaySound: false);
    }

    private void GoTo(StatisticsBuff buff)
    {
        Close();
        buff.GoTo();
    }
}
