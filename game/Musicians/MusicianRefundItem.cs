namespace Festival.Game.Musicians;

public sealed class MusicianRefundItem : Component
{
    public Image Icon = null!;
    public Text Value = null!;

    public void SetData(MusicianResetRefund refund)
    {
        Icon.Source = GameUiConfig.Instance.GetCostPropertyInfo(refund.CostInfoID)?.PropertyIcon.Address;
        Value.Value = FormatUtility.FormatDiamond(refund.CostCount);
    }
}
