using System.Runtime.InteropServices;

namespace Festival.Game.Crowd;

/// <summary>By night every third guest holds up a little light while he dances or cheers.</summary>
public sealed class CrowdSparks : Renderer
{
    private const int OneIn = 3;
    private const float Size = 0.2f, ArmLength = 0.42f;

    private static readonly Vector3[] Colors = [new(1.5f), new(1.5f, 1.2f, 0.7f), new(0.7f, 1.2f, 1.6f), new(1.6f, 0.8f, 1.3f)];

    private readonly List<Matrix4x4> _sparks = [];
    private readonly Material _halo = new(ShaderProgram.Load("halo")) { Blend = BlendMode.Additive, WritesDepth = false, HidesBackFaces = false };

    public override int Order => RendererOrder.Glow;

    public override void Draw(RenderPass pass, in CameraView view)
    {
        if (view.Camera.Light.Night < 0.2f)
            return;
        _sparks.Clear();
        var actors = CrowdActor.AllActorList;
        for (int i = 0; i < actors.Count; i++)
            if (actors[i].Outfit % OneIn == 0 && actors[i].IsModelVisible && !actors[i].IsMoving)
                Add(actors[i]);
        pass.DrawInstanced(Shapes.Square, _halo, CollectionsMarshal.AsSpan(_sparks));
    }

    private void Add(CrowdActor actor)
    {
        var figure = actor.CurrentGpuAnim;
        if (figure.Model is not { } model || figure.ClipIndex < 0)
            return;
        int arm = Array.IndexOf(model.Parts, "armR");
        if (arm < 0)
            return;
        var place = figure.PlaceOf(arm);
        var hand = Vector3.Transform(new(0, -ArmLength, 0), place);
        // Only raised hands are seen from afar.
        if (hand.Y < place.Translation.Y)
            return;
        var color = Colors[actor.Outfit / OneIn % Colors.Length];
        _sparks.Add(new()
        {
            M11 = Size, M14 = color.X, M24 = color.Y, M34 = color.Z,
            Translation = actor.ShowPosition + Vector3.Transform(hand * actor.Size, actor.ShowRotation),
        });
    }
}
