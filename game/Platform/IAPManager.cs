namespace Festival.Game.Platform;

/// <summary>Purchases. This build charges nobody.</summary>
public sealed class IAPManager : Component
{
    public void InitIap() { }

    /// <summary>Gift codes are not given out yet, so nobody knows this one.</summary>
    public void UseCdKey(string code, Action? callback) => GameMessageManager.OpenMessageDialogPage(new()
    {
        Title = UiUtility.GetText("PurchaseOrder_Tips_RedemptionFailed"),
        Content = UiUtility.GetText("RedemptionCode_Txt_Fail1"),
    });
}
