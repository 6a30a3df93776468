using Raylib_cs;

namespace Festival.Engine;

/// <summary>Finds the card's copy of any texture.</summary>
internal sealed class RaylibTextures : IDisposable
{
    private readonly GpuCache<TextureData, GpuTexture> _pictures = new(static texture => new GpuTexture(texture));
    private readonly GpuCache<RenderTexture, GpuTarget> _targets = new(static _ => new GpuTarget());

    /// <summary>A white texel for null.</summary>
    public uint Find(Texture? texture)
    {
        switch (texture)
        {
            case TextureData data:
                return _pictures.Get(data).Id;
            case RenderTexture target:
                return Target(target).Color;
            case DepthTexture depth:
                return Target(depth.Owner).Depth;
            default:
                return Rlgl.GetTextureIdDefault();
        }
    }

    public bool Has(TextureData picture) => _pictures.Has(picture);

    public GpuTarget Target(RenderTexture texture)
    {
        var target = _targets.Get(texture);
        target.Follow(texture);
        return target;
    }

    public void FreeOrphans()
    {
        _pictures.FreeOrphans();
        _targets.FreeOrphans();
    }

    public void Dispose()
    {
        _pictures.FreeAll();
        _targets.FreeAll();
    }
}
