namespace Festival.Game.WorldTour;

/// <summary>A seat on the bus.</summary>
public sealed class ShowActionPageSlot : Component
{
    public SceneObject ImgBgNormal = null!;
    public SceneObject ImgBgAd = null!;
    public Button BtnSlot = null!;
    public WorldTourShowActionEditCell Cell = null!;

    /// <param name="musician">Null for a free seat.</param>
    public void SetData(MusicianModel? musician, bool isAdvert, Action<MusicianModel> onClick)
    {
        ImgBgNormal.SetActive(!isAdvert);
        ImgBgAd.SetActive(isAdvert);
        BtnSlot.SetActive(musician == null);
        if (musician != null)
            Cell.SetData(musician, ShowActionLaunchHandler.CellState.Chosen, isInSlot: true, onClick);
        Cell.Object.SetActive(musician != null);
    }
}
