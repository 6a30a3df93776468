namespace Festival.Game.MainScreen;

/// <summary>To the shop.</summary>
public sealed class ShopEntryUI : MajorFunctionEntryUI
{
    protected override IFeature Feature => App.Instance.ShopManager;
}
