namespace Festival.Game.TalentShow;

/// <summary>The way onto the stage, and to the chart.</summary>
public sealed class TheVocalBottomWindow : Component
{
    public Button BtnStartStage = null!;
    public Text TextShowTicketCost = null!;
    public Button BtnRanking = null!;
    public Text TextCurrentRank = null!;
    public Sequence AnimBottomWindowIn = null!;

    private TheVocalStageModel _stage = null!;
    private TheVocalMiniGameLaunchHandler _launch = null!;

    private static TheVocalManager Talent => App.Instance.TheVocalManager;

    public void Show(TheVocalStageModel stage, TheVocalMiniGameLaunchHandler launch)
    {
        (_stage, _launch) = (stage, launch);
        Object.SetActive(true);
        Refresh();
        AnimBottomWindowIn.Restart();
    }

    public void Refresh()
    {
        TextCurrentRank.Value = Talent.PlayerRankText;
        TextShowTicketCost.Value = _stage.TicketText;
        // Grey, but it says what is missing.
        BtnStartStage.State = _launch.IsAllSlotAssigned && Talent.CanPay(_stage) ? null : "off";
    }

    protected override void Awake()
    {
        BtnRanking.Clicked += Talent.OpenRanking;
        this.Listen<CurrencyChangedEvent>(OnCurrencyChanged);
    }

    private void OnCurrencyChanged(CurrencyChangedEvent e)
    {
        if (e.type == CurrencyType.ShowTicket)
            Refresh();
    }
}
