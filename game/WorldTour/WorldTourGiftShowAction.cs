namespace Festival.Game.WorldTour;

/// <summary>A pack that waits at the side of the road.</summary>
public sealed class WorldTourGiftShowAction : WorldTourUIActionBase
{
    public void RefreshData() => SetShown(ShopManager.PageOf(Id) != null && App.Instance.ShopManager.FindPack(Id) is { IsDisplayed: true });

    protected override void OnClick() => App.Instance.UIManager.OpenPage(ShopManager.PageOf(Id)!.Value);
}
