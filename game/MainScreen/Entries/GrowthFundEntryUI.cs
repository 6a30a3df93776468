namespace Festival.Game.MainScreen;

/// <summary>To the growth fund; a bubble says what waits there.</summary>
public sealed class GrowthFundEntryUI : FunctionEntryUI
{
    /// <summary>What only a purchase would bring is called out once, not for ever.</summary>
    private const float CallSeconds = 8;

    public SceneObject RewardTip = null!;
    public Text TextTip = null!;

    private int _shownAmount = -1;
    private float _call;

    protected override IFeature Feature => Fund;
    protected override bool IsShownWhenLocked => false;

    private static GrowthFund Fund => App.Instance.SimManager.GrowthFund;

    public override void Refresh()
    {
        base.Refresh();
        int amount = Fund.WaitingAmount;
        if (amount == _shownAmount)
            return;
        _shownAmount = amount;
        _call = CallSeconds;
        RewardTip.SetActive(amount > 0);
        TextTip.Value = $"+{FormatUtility.FormatMoney(amount)}";
    }

    protected override void Update()
    {
        if (_call <= 0 || Fund.ClaimableAmount > 0 || !SingerUIUtility.IsStayInMainPage)
            return;
        _call -= Time.UnscaledDelta;
        if (_call <= 0)
            RewardTip.SetActive(false);
    }
}
