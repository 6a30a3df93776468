namespace Festival.Game.WorldTour;

/// <summary>A pack at the side of the road.</summary>
public sealed class WorldTourGiftShowAction : WorldTourUIActionBase
{
    /// <summary>The shop has no packs yet.</summary>
    public void RefreshData() => SetShown(false);

    protected override void OnClick() { }
}
