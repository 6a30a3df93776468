namespace Festival.Game.MainScreen;

/// <summary>To the growth fund; a bubble says what waits there.</summary>
public sealed class GrowthFundEntryUI : FunctionEntryUI
{
    public SceneObject RewardTip = null!;
    public Text TextTip = null!;

    private int _shownAmount = -1;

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
        RewardTip.SetActive(amount > 0);
        TextTip.Value = $"+{FormatUtility.FormatMoney(amount)}";
    }
}
