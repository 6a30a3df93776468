namespace Festival.Game.Musicians;

/// <summary>Tells what has come back of the practice of somebody whom a better one has replaced.</summary>
public sealed class MusicianResetRefundPopupPage : DataPage<MusicianResetRefundPopupPage, IReadOnlyList<MusicianResetRefund>>
{
    public VirtualList Refunds = null!;
    public Button BtnConfirm = null!;

    /// <summary>What comes back while it is open is added to what it shows.</summary>
    public static void Show(IReadOnlyList<MusicianResetRefund> refunds)
    {
        if (App.Instance.UIManager.GetPage(UIPageId.MusicianResetRefundPopupPage) is MusicianResetRefundPopupPage open)
            refunds = [.. open.Data.Concat(refunds).GroupBy(static refund => refund.CostInfoID).Select(static same => same.First() with { CostCount = same.Sum(static refund => refund.CostCount) })];
        Open(refunds);
    }

    protected override void Awake() => CloseBy(BtnConfirm);

    protected override void OnOpenBefore()
    {
        Refunds.Columns = Math.Clamp(Data.Count, 1, 4);
        Refunds.Show<MusicianRefundItem>(Data.Count, (cell, index) => cell.SetData(Data[index]));
    }
}
