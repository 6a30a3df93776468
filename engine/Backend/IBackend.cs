namespace Festival.Engine;

/// <summary>The machine that a game runs on: a window with its devices, or nothing but memory.</summary>
public interface IBackend : IDisposable
{
    WindowState Window { get; }

    /// <summary>Reads the window and the devices at the start of a frame.</summary>
    void Poll(DeviceInput input);

    /// <summary>Draws the frame's passes and shows them.</summary>
    void Draw(Graphics graphics);

    /// <summary>The window's canvas as last drawn. Null where nothing is drawn.</summary>
    TextureData? Capture();

    /// <summary>What a render texture holds. Null where nothing is drawn.</summary>
    TextureData? Capture(RenderTexture texture);
}

/// <summary>A window as the game sees it. Sizes are pixels of the drawing, which may be finer than the desktop's.</summary>
public readonly record struct WindowState(int Width, int Height, bool IsFocused = true, bool IsMinimized = false, bool IsCloseRequested = false);
