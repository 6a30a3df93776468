namespace Festival.Engine;

/// <summary>What one frame draws. Everybody adds passes; the backend draws them at the frame's end.</summary>
public sealed class Graphics
{
    private readonly IBackend _backend;
    private readonly List<RenderPass> _passes = [];
    private readonly List<RenderPass> _spare = [];

    internal Graphics(IBackend backend)
    {
        _backend = backend;
        HasSoftShadows = !backend.IsSoftware;
        LightDetail = backend.IsSoftware ? 2048 : 4096;
    }

    /// <summary>Values that every shader can read under their names, such as the scaled time. A pass's and a material's own win.</summary>
    public ShaderValues SharedValues { get; } = new();

    /// <summary>Off, shadows have hard edges: the map then takes half the time where the processor draws.</summary>
    public bool HasSoftShadows { get; set; }

    /// <summary>Pixels along a side of a scene's shadow texture. What is soft, on the ground, has a quarter of them.</summary>
    public int LightDetail { get; set; } = 4096;

    /// <summary>The passes of the frame; after it, of the last one that was drawn.</summary>
    public IReadOnlyList<RenderPass> Passes => _passes;

    /// <param name="order">Cameras use their priority, the interface <see cref="RenderOrder.Interface"/>.</param>
    public RenderPass AddPass(string name, int order)
    {
        RenderPass pass;
        if (_spare.Count > 0)
        {
            pass = _spare[^1];
            _spare.RemoveAt(_spare.Count - 1);
        }
        else
            pass = new RenderPass();
        pass.Begin(name, order, _passes.Count);
        _passes.Add(pass);
        return pass;
    }

    internal void BeginFrame()
    {
        _spare.AddRange(_passes);
        _passes.Clear();
    }

    internal void EndFrame()
    {
        SharedValues.Set("time", (float)(Time.ScaledTime % TimeSpan.SecondsPerDay));
        _passes.Sort(static (a, b) => a.Order != b.Order ? a.Order.CompareTo(b.Order) : a.Sequence.CompareTo(b.Sequence));
        _backend.Draw(this);
    }
}

/// <summary>The usual places in a frame.</summary>
public static class RenderOrder
{
    /// <summary>Shadows and lamp light.</summary>
    public const int Light = -2000;
    /// <summary>Pictures that later passes show.</summary>
    public const int Textures = -1000;
    public const int World = 0;
    public const int Interface = 1000;
    /// <summary>Fades and the debug console.</summary>
    public const int Overlay = 2000;
}
