namespace Festival.Game.Platform;

/// <summary>Purchases. This build charges nobody.</summary>
public sealed class IAPManager : Component
{
    public void InitIap() { }

    /// <summary>No gift codes have been given out, so this one is wrong.</summary>
    public void UseCdKey(string code, Action? callback) => GameMessageManager.OpenMessageDialogPage(new()
    {
        Title = UiUtility.GetText("PurchaseOrder_Tips_RedemptionFailed"),
        Content = UiUtility.GetText("RedemptionCode_Txt_Fail1"),
    });
}
