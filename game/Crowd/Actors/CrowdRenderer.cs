using System.Runtime.InteropServices;

namespace Festival.Game.Crowd;

/// <summary>Draws all visitors, with one call for each kind.</summary>
public sealed class CrowdRenderer : Renderer
{
    private const float Reach = 1.2f;

    /// <summary>Floors and paths lie a little above the lawn.</summary>
    private const float Floor = 0.08f;

    // By reference: a record's own hash is made of all that is in it.
    private readonly Dictionary<CrowdModel, Kind> _kinds = new(ReferenceEqualityComparer.Instance);
    private readonly List<Kind> _seen = [];

    public override int Order => RendererOrder.Crowd;

    public override void Draw(RenderPass pass, in CameraView view)
    {
        int detail = CharacterGlobalLod.CurrentLodLevel;
        foreach (var kind in _seen)
            kind.Instances.Clear();
        _seen.Clear();
        var actors = CrowdActor.AllActorList;
        for (int i = 0; i < actors.Count; i++)
            Add(actors[i], detail, view);
        foreach (var kind in _seen)
            pass.DrawInstanced(kind.Model.Details[kind.Detail].Mesh, kind.Materials[kind.Detail], CollectionsMarshal.AsSpan(kind.Instances));
    }

    private void Add(CrowdActor actor, int detail, in CameraView view)
    {
        var figure = actor.CurrentGpuAnim;
        if (!actor.IsModelVisible || figure.Model is not { } model || figure.ClipIndex < 0)
            return;
        var place = actor.ShowPosition;
        if (!view.CanSee(new(place - new Vector3(Reach, 0, Reach), place + new Vector3(Reach, 2 * Reach, Reach))))
            return;
        if (!_kinds.TryGetValue(model, out var kind))
            _kinds[model] = kind = new(model);
        if (kind.Instances.Count == 0)
            _seen.Add(kind);
        kind.Detail = Math.Min(detail, model.Details.Length - 1);
        CollectionsMarshal.SetCount(kind.Instances, kind.Instances.Count + 1);
        // Put together in its place: the processor stumbles over copies of what it has only just written.
        ref var matrix = ref CollectionsMarshal.AsSpan(kind.Instances)[^1];
        matrix = Matrix4x4.CreateFromQuaternion(actor.ShowRotation) * actor.Size;
        matrix.Translation = place + new Vector3(0, Floor, 0);
        (matrix.M14, matrix.M24, matrix.M34, matrix.M44) = (figure.FrameIndex, model.PosesOf(kind.Detail).FirstTexel(figure.ClipIndex), actor.Outfit, 1);
    }

    /// <summary>Visitors with the same figure, and how it is drawn near and far.</summary>
    private sealed class Kind(CrowdModel model)
    {
        public readonly CrowdModel Model = model;
        public readonly List<Matrix4x4> Instances = [];
        public readonly Material[] Materials = [.. Enumerable.Range(0, model.Details.Length).Select(detail => Dress(model, detail))];
        public int Detail;

        private static Material Dress(CrowdModel model, int detail)
        {
            var poses = model.PosesOf(detail);
            var material = new Material(ShaderProgram.Load("crowd"));
            material.Values.Set("poses", poses.Texture);
            material.Values.Set("outfits", Session.Current.Get<Wardrobe>().Outfits);
            material.Values.Set("vertexCount", poses.VertexCount);
            material.Values.Set("lowest", model.Details[detail].Lowest);
            material.Values.Set("highest", model.Details[detail].Highest);
            return material;
        }
    }

    private sealed class Wardrobe
    {
        public readonly TextureData Outfits = TextureData.Load(Path.Combine(Session.Current.Options.ContentFolder, "models", "outfits.texture"));
    }
}
