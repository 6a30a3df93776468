namespace Festival.Game.MainScreen;

/// <summary>To the shop.</summary>
public sealed class ShopEntryUI : MajorFunctionEntryUI
{
    protected override bool IsUnlocked => App.Instance.ShopManager.IsBaseFunctionValid;

    protected override void Enter() => App.Instance.ShopManager.EnterShopPage(ShopPageTagId.DailyPack);
}
