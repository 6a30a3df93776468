using System.Numerics;
using System.Runtime.InteropServices;

namespace Festival.Engine;

/// <summary>The halos and beams that lamps throw into the night air.</summary>
public sealed class LampRenderer : Renderer
{
    private readonly List<Matrix4x4> _halos = [];
    private readonly List<Matrix4x4> _beams = [];
    private readonly Material _halo = Glow("halo");
    private readonly Material _beam = Glow("beam");

    public override int Order => RendererOrder.Glow;

    public void Clear()
    {
        _halos.Clear();
        _beams.Clear();
    }

    public void Add(in Lamp lamp)
    {
        if (lamp.Size <= 0)
            return;
        var place = new Matrix4x4 { M11 = lamp.Size, Translation = lamp.Position };
        (place.M14, place.M24, place.M34) = (lamp.Color.X, lamp.Color.Y, lamp.Color.Z);
        _halos.Add(place);
    }

    public void Add(in LightBeam beam) => _beams.Add(new Matrix4x4(
        beam.From.X, beam.From.Y, beam.From.Z, beam.FromRadius,
        beam.To.X, beam.To.Y, beam.To.Z, beam.ToRadius,
        beam.Color.X, beam.Color.Y, beam.Color.Z, 0,
        0, 0, 0, 0));

    public override void Draw(RenderPass pass, in CameraView view)
    {
        if (view.Camera.Light.Night < 0.1f)
            return;
        pass.DrawInstanced(Shapes.Square, _halo, CollectionsMarshal.AsSpan(_halos));
        pass.DrawInstanced(Shapes.Square, _beam, CollectionsMarshal.AsSpan(_beams));
    }

    private static Material Glow(string shader) =>
        new(ShaderProgram.Load(shader)) { Blend = BlendMode.Additive, WritesDepth = false, HidesBackFaces = false };
}
