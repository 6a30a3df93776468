namespace Festival.Engine;

/// <summary>The machine that a game runs on: a window with its devices, or nothing but memory.</summary>
public interface IBackend : IDisposable
{
    WindowState Window { get; }

    /// <summary>The processor draws, for want of a graphics card: the game does well to ask for less.</summary>
    bool IsSoftware { get; }

    /// <summary>For whoever looks into a fault: empty where nothing is drawn.</summary>
    GraphicsCard GraphicsCard { get; }

    /// <summary>Frames a second that <see cref="Draw"/> waits for; 0: as many as it can.</summary>
    int TargetFrameRate { get; set; }

    /// <summary>Somebody waits for what the frames do, not for what they show: they follow each other at once, and only as many are drawn as usual.</summary>
    bool IsHurried { get; set; }

    /// <summary>Above 1, the canvas is drawn so many times larger and then made smaller: smooth edges at the price of time.</summary>
    int Supersampling { get; set; }

    string Clipboard { get; set; }

    /// <summary>The window fills the screen, or gives it back.</summary>
    void ToggleFullScreen();

    /// <summary>Hands an address to the browser or the mail program.</summary>
    void OpenLink(Uri address);

    /// <summary>Reads the window and the devices at the start of a frame. What happens later in the frame is added to the same object.</summary>
    void Poll(DeviceInput input);

    /// <summary>Brings meshes to where they are drawn from, a few in each frame, so that none of them takes long.</summary>
    void Prepare(IReadOnlyList<MeshData> meshes);

    /// <summary>The same for a picture, which comes whole.</summary>
    void Prepare(TextureData picture);

    /// <summary>Some of it is still on its way.</summary>
    bool IsPreparing { get; }

    /// <summary>Draws the frame's passes, shows them and waits until the next frame is due.</summary>
    void Draw(Graphics graphics);

    /// <summary>The canvas as last drawn. Null where nothing is drawn.</summary>
    TextureData? Capture();
}

/// <summary>A window as the game sees it, in pixels.</summary>
public readonly record struct WindowState(int Width, int Height, bool IsFocused = true, bool IsMinimized = false, bool IsCloseRequested = false);

/// <summary>What draws the window, as its driver names it.</summary>
public readonly record struct GraphicsCard(string Name, string Vendor, string ApiVersion);
