using System.Collections;
using System.Numerics;

namespace Festival.Engine;

/// <summary>
/// Sun, sky and lamps over a piece of ground. Shadows and lamp light are drawn once into textures, by <see cref="Bake"/>,
/// whenever the scene changes; the time of day may change in every frame.
/// </summary>
public sealed class SceneLight
{
    private static readonly TextureData FullSun = new("full sun", 1, 1, TextureFormat.Premultiplied, [255, 255, 255, 255]);
    private static readonly TextureData OpenGround = new("open ground", 1, 1, TextureFormat.Premultiplied, [0, 0, 0, 255]);

    // Kept from one bake to the next: a busy player rebuilds the map every few seconds.
    private readonly RenderTexture _sunDepth = new("sun depth", 1, 1, hasColor: false);
    private readonly RenderTexture _footprints = new("footprints", 1, 1);
    private readonly RenderTexture _pools = new("lamp light", 1, 1, hasDepth: false);
    private readonly RenderTexture _mask = new("ground mask", 1, 1, hasDepth: false);
    /// <summary>How far beyond a thing its lamps and its contact shade lie on the ground.</summary>
    private const float LampReach = 8, ShadowEdge = 0.5f;
    /// <summary>A finer mask is blurred from more samples.</summary>
    private const int PixelsPerSample = 128 * 128;

    private readonly Vector3 _sun, _right, _up;
    private Vector4 _area = new(0, 0, 1, 1);
    private float _night;
    private Vector3 _sky = Vector3.One;

    public SceneLight() : this(new(-0.22f, 1, 0.62f))
    {
    }

    /// <param name="sun">The direction in which the sun stands.</param>
    public SceneLight(Vector3 sun)
    {
        _sun = Vector3.Normalize(sun);
        _right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, _sun));
        _up = Vector3.Cross(_sun, _right);
        Values.Set("sunDir", _sun);
        Values.Set("sunRight", _right);
        Values.Set("sunUp", _up);
        Values.Set("area", _area);
        Values.Set("sunDepth", FullSun);
        Values.Set("groundMask", OpenGround);
        Values.Set("sky", _sky);
    }

    /// <summary>What Shaders/light.glsl reads. A <see cref="Camera"/> hands them to all that it draws.</summary>
    public ShaderValues Values { get; } = new();

    /// <summary>0 by day, 0.5 in a rosy evening, 1 at night.</summary>
    public float Night
    {
        get => _night;
        set => Values.Set("night", _night = value);
    }

    /// <summary>How far lamps have taken over from the sun: wholly from the evening on.</summary>
    public float LampShare => MathF.Min(1, 2 * _night);

    /// <summary>Multiplies the light of sun and sky.</summary>
    public Vector3 Sky
    {
        get => _sky;
        set => Values.Set("sky", _sky = value);
    }

    /// <summary>Around a centre, its x and z, there is colour as far as the third number reaches. The last says how grey the rest is.</summary>
    public Vector4 Hush { set => Values.Set("hush", value); }

    /// <summary>Lets the sun reach all of a thing that grows: it would flicker in the shadow that it casts at its full size.</summary>
    public void ShineOn(Material growing)
    {
        growing.Values.Set("sunDepth", FullSun);
        // Almost everything is beyond a sun map so small.
        growing.Values.Set("area", _area with { W = 0.001f });
    }

    /// <summary>Lights a square of ground. The textures are drawn in the frame that is being prepared.</summary>
    /// <param name="things">What casts shadows, in world space.</param>
    /// <param name="changed">Around all that looks different since the last time: the rest is kept.</param>
    public void Bake(Vector2 center, float halfLength, IEnumerable<MeshData> things, IEnumerable<Lamp> lamps, Bounds? changed = null)
    {
        for (var steps = BakeSlowly(center, halfLength, things, lamps, changed); steps.MoveNext();)
        {
        }
    }

    /// <summary>The same, its costly parts in frames of their own.</summary>
    public IEnumerator BakeSlowly(Vector2 center, float halfLength, IEnumerable<MeshData> things, IEnumerable<Lamp> lamps, Bounds? changed = null)
    {
        var area = new Vector4(center.X, center.Y, halfLength, halfLength);
        int detail = Session.Current.Graphics.LightDetail;
        if (_sunDepth.Width != detail)
            changed = null;
        _sunDepth.Resize(detail, detail);
        _footprints.Resize(detail / 2, detail / 2);
        _pools.Resize(detail / 4, detail / 4);
        _mask.Resize(detail / 4, detail / 4);
        var solid = things as IReadOnlyCollection<MeshData> ?? [.. things];
        var ground = changed is { } box ? PartOf(area, Vector3.UnitX, Vector3.UnitZ, box, LampReach) : Rect.Unit;
        DrawFlat(_sunDepth, _right, _up, -_sun, area, solid, changed is { } thing ? PartOf(area, _right, _up, thing, ShadowEdge) : Rect.Unit);
        yield return null;
        DrawFlat(_footprints, Vector3.UnitX, Vector3.UnitZ, Vector3.UnitY, area, solid, ground);
        yield return null;
        DrawPools(_pools, area, lamps, ground);
        Combine(_footprints, _pools, _mask, halfLength, ground);
        Values.Set("area", _area = area);
        Values.Set("sunDepth", _sunDepth.Depth);
        Values.Set("groundMask", _mask);
    }

    private static void DrawFlat(RenderTexture target, Vector3 x, Vector3 y, Vector3 z, Vector4 area, IEnumerable<MeshData> things, Rect part)
    {
        var material = new Material(ShaderProgram.Load("footprint")) { HidesBackFaces = !target.HasColor };
        material.Values.Set("axisX", x);
        material.Values.Set("axisY", y);
        material.Values.Set("axisZ", z);
        material.Values.Set("area", area);
        material.Values.Set("reach", area.Z);
        var pass = AddPass(target, part);
        foreach (var mesh in things)
            if (PartOf(area, x, y, mesh.Bounds, 0).Overlaps(part))
                pass.Draw(mesh, material, Matrix4x4.Identity);
    }

    private static void DrawPools(RenderTexture target, Vector4 area, IEnumerable<Lamp> lamps, Rect part)
    {
        var material = new Material(ShaderProgram.Load("pool")) { Blend = BlendMode.Additive, TestsDepth = false, HidesBackFaces = false };
        material.Values.Set("area", area);
        var discs = new List<Matrix4x4>();
        foreach (var lamp in lamps)
        {
            if (lamp.Radius <= 0)
                continue;
            var disc = Matrix4x4.CreateScale(lamp.Radius);
            disc.Translation = lamp.Position;
            var color = Vector3.Clamp(lamp.Color, Vector3.Zero, new(2));
            (disc.M14, disc.M24, disc.M34) = (color.X, color.Y, color.Z);
            discs.Add(disc);
        }
        AddPass(target, part).DrawInstanced(Shapes.Square, material, System.Runtime.InteropServices.CollectionsMarshal.AsSpan(discs));
    }

    private static void Combine(RenderTexture footprints, RenderTexture pools, RenderTexture mask, float halfLength, Rect part)
    {
        var material = new Material(ShaderProgram.Load("screen", "mask")) { TestsDepth = false, HidesBackFaces = false };
        material.Values.Set("footprints", footprints);
        material.Values.Set("pools", pools);
        material.Values.Set("texels", 1 / (2 * halfLength));
        material.Values.Set("samples", mask.Width * mask.Height / PixelsPerSample);
        AddPass(mask, part).Draw(Shapes.Square, material, Matrix4x4.Identity);
    }

    /// <summary>The part of a flat picture that a box and a margin around it cover, from 0 to 1.</summary>
    private static Rect PartOf(Vector4 area, Vector3 x, Vector3 y, Bounds box, float margin)
    {
        var center = box.Center - new Vector3(area.X, 0, area.Y);
        var half = new Vector2(Vector3.Dot(box.Size / 2, Vector3.Abs(x)), Vector3.Dot(box.Size / 2, Vector3.Abs(y))) + new Vector2(margin);
        var middle = new Vector2(Vector3.Dot(center, x), Vector3.Dot(center, y));
        return Rect.FromMinMax((middle - half) / (2 * area.Z) + new Vector2(0.5f), (middle + half) / (2 * area.Z) + new Vector2(0.5f)).Intersect(Rect.Unit);
    }

    private static RenderPass AddPass(RenderTexture target, Rect part)
    {
        var pass = Session.Current.Graphics.AddPass(target.Name, RenderOrder.Light);
        pass.Target = target;
        pass.Clip = part;
        pass.ClearColor = new(0, 0, 0);
        pass.ClearsDepth = true;
        return pass;
    }
}
