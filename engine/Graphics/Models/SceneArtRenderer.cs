using System.Numerics;

namespace Festival.Engine;

/// <summary>Draws a map as one game sees it, and keeps its wheels turning.</summary>
public sealed class SceneArtRenderer : Renderer
{
    private const int MostMovers = 256;

    private readonly Material _material = new(ShaderProgram.Load("map"));
    private readonly Matrix4x4[] _places = new Matrix4x4[MostMovers];
    private double _seconds;

    public SceneArtView? View;

    public override void Draw(RenderPass pass, in CameraView view)
    {
        if (View == null)
            return;
        // What covers others comes first: nobody shades what cannot be seen. The floors of areas lie above the meadow, and follow it in the list.
        Draw(View.Things, pass, view);
        foreach (var piece in View.Moving)
            if (View.Look(piece.Name) is { } model && view.CanSee(new(model.Bounds.Min + piece.At, model.Bounds.Max + piece.At)))
                DrawMovers(model, piece.At, pass, view);
        Draw(View.Ground, pass, view);
    }

    /// <summary>Where the origin of something that turns is now: for whoever rides on it.</summary>
    /// <returns>Null when the piece has no such part at its present level.</returns>
    public Matrix4x4? FindMover(string piece, int mover)
    {
        if (View?.Look(piece) is not { } model || mover >= model.Movers.Length)
            return null;
        var place = model.Movers[mover].Frame;
        for (int at = mover; at >= 0; at = model.Movers[at].Parent)
            place *= model.Movers[at].At(_seconds);
        return place * Matrix4x4.CreateTranslation(View.Art.Pieces[piece].At);
    }

    protected override void Update() => _seconds += Time.Delta;

    private void Draw(List<MeshData> meshes, RenderPass pass, in CameraView view)
    {
        for (int i = meshes.Count - 1; i >= 0; i--)
            if (view.CanSee(meshes[i].Bounds))
                pass.Draw(meshes[i], _material, Matrix4x4.Identity, isStill: true);
    }

    private void DrawMovers(Model model, Vector3 at, RenderPass pass, in CameraView view)
    {
        for (int i = 0; i < model.Movers.Length; i++)
        {
            var mover = model.Movers[i];
            _places[i] = mover.At(_seconds) * (mover.Parent < 0 ? Matrix4x4.CreateTranslation(at) : _places[mover.Parent]);
            // Boats of one piece may lie on all sides of the map.
            foreach (var mesh in mover.Meshes)
                if (view.CanSee(mesh.Bounds.Transform(_places[i])))
                    pass.Draw(mesh, _material, _places[i]);
        }
    }
}
