using System.Numerics;

namespace Festival.Engine;

/// <summary>
/// The canvas in its window: always 1080 wide, as high as the window's shape allows, with bars beside it beyond that.
/// Canvas and window points have their origin at the bottom left, y up.
/// </summary>
public sealed class Screen
{
    public const float CanvasWidth = 1080;
    public const float MinCanvasHeight = 1920;
    public const float MaxCanvasHeight = 2340;

    private WindowState _window;

    internal Screen(WindowState window) => Place(window);

    public Vector2 Canvas { get; private set; }
    /// <summary>Where the canvas lies in the window, in pixels.</summary>
    public Rect Viewport { get; private set; }
    public WindowState Window => _window;
    /// <summary>Pixels of the window for one canvas unit.</summary>
    public float PixelsPerUnit => Viewport.Width / CanvasWidth;

    public event Action? Resized;
    /// <summary>True when minimised: the game pauses. Losing the focus is another matter.</summary>
    public event Action<bool>? MinimizedChanged;
    public event Action<bool>? FocusChanged;

    public Vector2 WindowToCanvas(Vector2 pixels) => (pixels - Viewport.Min) / PixelsPerUnit;
    public Vector2 CanvasToWindow(Vector2 canvas) => canvas * PixelsPerUnit + Viewport.Min;

    internal void Follow(WindowState window)
    {
        var before = _window;
        // A minimised window may report no size; the canvas keeps its shape until it is back.
        if (window.Width <= 0 || window.Height <= 0)
            window = window with { Width = before.Width, Height = before.Height };
        Place(window);
        if (window.Width != before.Width || window.Height != before.Height)
            Resized?.Invoke();
        if (window.IsMinimized != before.IsMinimized)
            MinimizedChanged?.Invoke(window.IsMinimized);
        if (window.IsFocused != before.IsFocused)
            FocusChanged?.Invoke(window.IsFocused);
    }

    private void Place(WindowState window)
    {
        _window = window;
        float height = Math.Clamp(CanvasWidth * window.Height / window.Width, MinCanvasHeight, MaxCanvasHeight);
        Canvas = new(CanvasWidth, height);
        float scale = Math.Min(window.Width / CanvasWidth, window.Height / height);
        var size = new Vector2(MathF.Round(CanvasWidth * scale), MathF.Round(height * scale));
        Viewport = new(MathF.Floor((window.Width - size.X) / 2), MathF.Floor((window.Height - size.Y) / 2), size.X, size.Y);
    }
}
