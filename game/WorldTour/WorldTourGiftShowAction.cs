namespace Festival.Game.WorldTour;

/// <summary>A pack that waits at the side of the road.</summary>
public sealed class WorldTourGiftShowAction : WorldTourUIActionBase
{
    public void RefreshData() => SetShown(App.Instance.ShopManager.FindPack(Id) is { Info.Page: not null, IsDisplayed: true });

    protected override void OnClick() => App.Instance.UIManager.OpenPage(TableManager.Tables.TbGiftPack.Get(Id).Page!.Value);
}
