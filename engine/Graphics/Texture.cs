namespace Festival.Engine;

/// <summary>How a texture is read between its texels.</summary>
public enum TextureFilter
{
    Point,
    Linear,
    /// <summary>Linear, with smaller copies for what is drawn smaller.</summary>
    Mipmaps,
}

/// <summary>Something that a material can read: pixels from memory, or what a pass has drawn.</summary>
public abstract class Texture(string name)
{
    public string Name { get; } = name;
    public abstract int Width { get; }
    public abstract int Height { get; }
    public TextureFilter Filter { get; init; } = TextureFilter.Linear;
    /// <summary>Off: the edge's colour goes on for ever.</summary>
    public bool Repeats { get; init; }
}
