using System.Runtime.InteropServices;
using Raylib_cs;

namespace Festival.Engine;

/// <summary>The card's side of a render texture; made anew when its size changes.</summary>
internal sealed unsafe class GpuTarget : IDisposable
{
    private int _width, _height;

    public uint Framebuffer { get; private set; }
    public uint Color { get; private set; }
    public uint Depth { get; private set; }

    public void Follow(RenderTexture texture)
    {
        if (_width == texture.Width && _height == texture.Height)
            return;
        Dispose();
        (_width, _height) = (texture.Width, texture.Height);
        GpuTexture.UseFreeUnit();
        uint before = Rlgl.GetActiveFramebuffer();
        Framebuffer = Rlgl.LoadFramebuffer();
        Rlgl.EnableFramebuffer(Framebuffer);
        // Some drivers refuse a target without any colour: a shadow map gets the smallest kind there.
        if (texture.HasColor || !SoftwareDriver.IsCurrent())
            AddColor(texture);
        if (texture.HasDepth)
            AddDepth(texture);
        if (!Rlgl.FramebufferComplete(Framebuffer))
            throw new InvalidOperationException($"The graphics card takes no render texture of {_width} x {_height}.");
        Rlgl.EnableFramebuffer(before);
    }

    public void Dispose()
    {
        if (Framebuffer == 0)
            return;
        // This frees the depth texture as well.
        Rlgl.UnloadFramebuffer(Framebuffer);
        Rlgl.UnloadTexture(Color);
        Framebuffer = Color = Depth = 0;
    }

    private void AddColor(RenderTexture texture)
    {
        var format = texture.HasColor ? PixelFormat.UncompressedR8G8B8A8 : PixelFormat.UncompressedGrayscale;
        void* clear = NativeMemory.AllocZeroed((nuint)(_width * _height), texture.HasColor ? 4u : 1u);
        Color = Rlgl.LoadTexture(clear, _width, _height, format, 1);
        NativeMemory.Free(clear);
        GpuTexture.SetSampling(Color, texture);
        Rlgl.FramebufferAttach(Framebuffer, Color, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
    }

    private void AddDepth(RenderTexture texture)
    {
        Depth = Rlgl.LoadTextureDepth(_width, _height, false);
        GpuTexture.SetSampling(Depth, texture.Depth);
        Rlgl.FramebufferAttach(Framebuffer, Depth, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
    }
}
