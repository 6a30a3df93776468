using System.Numerics;
using System.Runtime.InteropServices;

namespace Festival.Engine;

/// <summary>One corner of an interface quad, in canvas units with y up. Its shader is Shaders/interface.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct InterfaceVertex
{
    public Vector2 Position;
    /// <summary>0 0 is the picture's top left corner.</summary>
    public Vector2 Uv;
    /// <summary>Where the corner lies from the centre of the shape, y up.</summary>
    public Vector2 Local;
    public Vector2 HalfSize;
    public float Style;
    public float Kind;
    /// <summary>0 in colour, 1 grey.</summary>
    public float Grey;
    public float Extra;
    public Vector4 Tint;

    /// <summary>The part of the shader that draws it: 0 surfaces, 1 plain pictures, 2 cut ones, 3 texts, 4 surfaces without any edge, 5 pictures out of tiles; from 6 on surfaces with each pattern, from 9 on those without any edge.</summary>
    internal readonly int Family => Kind switch { 0 => Extra > 0 ? 5 + (int)Extra : 0, 1 => Extra > 0 ? 8 + (int)Extra : 4, 3 => 1, 6 => 5, < 10 => 2, _ => 3 };
}

/// <summary>Quads that share a picture, letters and a clip.</summary>
/// <param name="Image">Null: the list's icons.</param>
/// <param name="Font">Null: the letters of the player's language.</param>
public readonly record struct InterfaceBatch(Texture? Image, Texture? Font, Rect Clip, int FirstQuad, int QuadCount, InterfaceFade Fade);

/// <summary>Batches of the same fade are drawn as one picture, and only that is transparent.</summary>
/// <param name="Number">0: none.</param>
public readonly record struct InterfaceFade(int Number, float Alpha);

/// <summary>Nothing that came before a quad can be seen in this area.</summary>
public readonly record struct OpaqueArea(int Quad, Rect Area);

/// <summary>
/// Everything the interface draws in a frame, in order. A quad's corners run bottom left, bottom right, top right, top left.
/// </summary>
public sealed class InterfaceList
{
    /// <summary>As many as 16-bit indices reach.</summary>
    public const int MaxQuads = 16384;

    private readonly List<InterfaceBatch> _batches = [];
    private readonly List<OpaqueArea> _opaque = [];
    private InterfaceVertex[] _vertices = new InterfaceVertex[4096];
    private Texture? _image, _font;
    private Rect _clip;
    private InterfaceFade _fade;
    private int _batchStart, _fades;

    /// <summary>What it covers, in units of the canvas.</summary>
    public Rect Frame { get; private set; }
    public int QuadCount { get; private set; }
    public ReadOnlySpan<InterfaceVertex> Vertices => _vertices.AsSpan(0, QuadCount * 4);
    public IReadOnlyList<InterfaceBatch> Batches => _batches;
    public IReadOnlyList<OpaqueArea> Opaque => _opaque;

    public void Begin(Rect frame)
    {
        Frame = frame;
        _batches.Clear();
        _opaque.Clear();
        (QuadCount, _batchStart, _fades, _image, _font, _clip) = (0, 0, 0, null, null, frame);
    }

    /// <summary>The four corners to fill in. They are valid until the next call.</summary>
    public Span<InterfaceVertex> AddQuad()
    {
        if (QuadCount == MaxQuads)
            throw new InvalidOperationException("The interface draws more quads than one list holds.");
        if (QuadCount * 4 == _vertices.Length)
            Array.Resize(ref _vertices, _vertices.Length * 2);
        return _vertices.AsSpan(QuadCount++ * 4, 4);
    }

    /// <summary>The last quad hides all that lies below it here.</summary>
    public void MarkOpaque(Rect area) => _opaque.Add(new(QuadCount - 1, area.Intersect(_clip)));

    /// <param name="image">Null: the icons, which the material holds.</param>
    public void SetImage(Texture? image)
    {
        if (ReferenceEquals(image, _image))
            return;
        CloseBatch();
        _image = image;
    }

    /// <param name="font">Null: the player's language, which the material holds.</param>
    public void SetFont(Texture? font)
    {
        if (ReferenceEquals(font, _font))
            return;
        CloseBatch();
        _font = font;
    }

    public void SetClip(Rect clip)
    {
        if (clip == _clip)
            return;
        CloseBatch();
        _clip = clip;
    }

    public void BeginFade(float alpha)
    {
        CloseBatch();
        _fade = new(++_fades, alpha);
    }

    public void EndFade()
    {
        CloseBatch();
        _fade = default;
    }

    public void End() => CloseBatch();

    private void CloseBatch()
    {
        if (QuadCount > _batchStart)
            _batches.Add(new(_image, _font, _clip, _batchStart, QuadCount - _batchStart, _fade));
        _batchStart = QuadCount;
    }
}
