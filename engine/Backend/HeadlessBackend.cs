namespace Festival.Engine;

/// <summary>A game with neither window nor devices. What it would draw stays in <see cref="Session.Graphics"/> for whoever asks.</summary>
public sealed class HeadlessBackend(int width = 1080, int height = 2340) : IBackend
{
    /// <summary>Set to play with the window: minimise it, resize it, take its focus away.</summary>
    public WindowState Window { get; set; } = new(width, height);

    public bool IsSoftware => false;
    public GraphicsCard GraphicsCard => default;
    public int TargetFrameRate { get; set; }
    public bool IsHurried { get; set; }
    public int Supersampling { get; set; } = 1;
    public string Clipboard { get; set; } = "";

    /// <summary>What the player would read now.</summary>
    public Uri? OpenedLink { get; private set; }

    public void OpenLink(Uri address) => OpenedLink = address;
    public void ToggleFullScreen() { }

    public void Poll(DeviceInput input) { }
    public void Prepare(IReadOnlyList<MeshData> meshes) { }
    public void Prepare(TextureData picture) { }
    public bool IsPreparing => false;
    public void Draw(Graphics graphics) { }
    public TextureData? Capture() => null;
    public void Dispose() { }
}
