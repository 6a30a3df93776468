namespace Festival.Game.Sim;

/// <summary>
/// The look of the area or facility that it belongs to. The map's art is drawn as a whole; this knows where in it the piece
/// stands and what it shows now.
/// </summary>
public sealed class MapPiece : Component, IMeshHolder
{
    /// <summary>What stands over an area while it is not built.</summary>
    public bool IsSite;

    private SceneArtView? _view;
    private string _piece = "";

    /// <summary>What stands there; of what has no height, the ground.</summary>
    public IReadOnlyList<MeshData> Meshes => _view?.Look(_piece) is { } look ? look.Things.Length > 0 ? look.Things : look.Ground : [];

    internal void Show(SceneArtView view)
    {
        _view = view;
        var owner = Object.GetComponentInParent<Upgradable>() ?? throw new InvalidOperationException($"{Object.Path} belongs to no area and no facility.");
        _piece = owner is Facility facility ? $"f{facility.FacilityId}" : $"{(IsSite ? 's' : 'a')}{((DevZone)owner).DevZoneId}";
        Object.Position = view.Art.Pieces[_piece].At;
    }
}
