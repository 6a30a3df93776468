namespace Festival.Game.WorldTour;

/// <summary>A pack at the side of the road, until somebody takes it.</summary>
public sealed class WorldTourGiftShowAction : WorldTourUIActionBase
{
    public void RefreshData() => SetShown(App.Instance.ShopManager.FindPack(Id) is { IsDisplayed: true });

    protected override void OnEnable() => MessageSystem.Register<ShopPackChangeEvent>(OnPacksChanged);
    protected override void OnDisable() => MessageSystem.UnRegister<ShopPackChangeEvent>(OnPacksChanged);

    protected override void OnClick()
    {
        if (ShopManager.PageOf(Id) is { } page)
            App.Instance.UIManager.OpenPage(page);
    }

    private void OnPacksChanged(ShopPackChangeEvent e) => RefreshData();
}
