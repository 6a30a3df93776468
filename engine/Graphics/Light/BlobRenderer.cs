using System.Numerics;
using System.Runtime.InteropServices;

namespace Festival.Engine;

/// <summary>Soft round shadows under whoever moves. Filled anew for each frame.</summary>
public sealed class BlobRenderer : Renderer
{
    /// <summary>Above the ground, which has thin layers of its own.</summary>
    private const float Height = 0.13f;

    private readonly List<Matrix4x4> _blobs = [];
    private readonly Material _look = new(ShaderProgram.Load("blob")) { Blend = BlendMode.Alpha, WritesDepth = false };

    public Color32 Color = Color32.Parse("#32286E");
    public byte DayStrength = 95;
    public byte NightStrength = 120;

    public override int Order => RendererOrder.Blob;

    public void Clear() => _blobs.Clear();

    /// <param name="size">Half its length along x and z.</param>
    public void Add(Vector3 foot, Vector2 size) => _blobs.Add(new Matrix4x4
    {
        M11 = size.X,
        M22 = 1,
        M33 = size.Y,
        Translation = foot + new Vector3(0, Height, 0),
    });

    public override void Draw(RenderPass pass, in CameraView view)
    {
        float night = view.Camera.Light.Night;
        var color = new Vector4(Color.R, Color.G, Color.B, float.Lerp(DayStrength, NightStrength, night)) / 255;
        var blobs = CollectionsMarshal.AsSpan(_blobs);
        foreach (ref var blob in blobs)
            (blob.M14, blob.M24, blob.M34, blob.M44) = (color.X, color.Y, color.Z, color.W);
        pass.DrawInstanced(Shapes.Square, _look, blobs);
    }
}
