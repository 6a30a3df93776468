namespace Festival.Engine;

/// <summary>A picture that passes draw into. It stays the same object when its size changes.</summary>
public sealed class RenderTexture : Texture
{
    private int _width, _height;

    public RenderTexture(string name, int width, int height, bool hasColor = true, bool hasDepth = true) : base(name)
    {
        (_width, _height, HasColor, HasDepth) = (width, height, hasColor, hasDepth);
        Depth = new DepthTexture(this);
    }

    public override int Width => _width;
    public override int Height => _height;

    /// <summary>False for a shadow map, which keeps only depth.</summary>
    public bool HasColor { get; }

    /// <summary>False where nothing lies behind anything else.</summary>
    public bool HasDepth { get; }

    /// <summary>The depth of what was drawn, for shaders that ask how far the light came.</summary>
    public DepthTexture Depth { get; }

    public void Resize(int width, int height) => (_width, _height) = (Math.Max(1, width), Math.Max(1, height));
}

public sealed class DepthTexture : Texture
{
    internal DepthTexture(RenderTexture owner) : base(owner.Name + " depth")
    {
        Owner = owner;
        Filter = TextureFilter.Point;
    }

    public RenderTexture Owner { get; }
    public override int Width => Owner.Width;
    public override int Height => Owner.Height;
}
