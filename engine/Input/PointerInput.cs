using System.Numerics;

namespace Festival.Engine;

/// <summary>What the player did in this frame, in canvas units. The mouse acts as one finger.</summary>
public sealed class PointerInput
{
    private readonly DeviceInput _device = new();
    private readonly Screen _screen;
    private int _fingersBefore;
    private float _spreadBefore;

    internal PointerInput(Screen screen) => _screen = screen;

    /// <summary>Set to play by code: the window's own devices are then ignored. Positions are window pixels; see <see cref="Screen.CanvasToWindow"/>.</summary>
    public DeviceInput? Driver { get; set; }

    /// <summary>Between two fingers while there are two.</summary>
    public Vector2 Position { get; private set; }
    /// <summary>Where the pointer was a frame ago; equal to <see cref="Position"/> when a finger has just come or gone.</summary>
    public Vector2 PreviousPosition { get; private set; }
    public bool IsDown => IsHeld(PointerButton.Primary);
    /// <summary>A quick click is pressed and released in the same frame.</summary>
    public bool WasPressed => WasButtonPressed(PointerButton.Primary);
    public bool WasReleased => WasButtonReleased(PointerButton.Primary);
    public int FingerCount { get; private set; }
    /// <summary>Distance of two fingers a frame ago, divided by now: below 1 when they spread.</summary>
    public float PinchRatio { get; private set; } = 1;
    /// <summary>Turns of the wheel, up is positive.</summary>
    public float Wheel => Source.Wheel;
    /// <summary>The back key of a phone, Escape on a desktop.</summary>
    public bool WasBackPressed => WasKeyPressed(Key.Back);
    public IReadOnlyList<Key> Keys => Source.Keys;
    public IReadOnlyList<char> Text => Source.Text;

    private DeviceInput Source => Driver ?? _device;

    public bool IsHeld(PointerButton button) => (Source.Held >> (int)button & 1) != 0;
    public bool WasButtonPressed(PointerButton button) => (Source.Pressed >> (int)button & 1) != 0;
    public bool WasButtonReleased(PointerButton button) => (Source.Released >> (int)button & 1) != 0;

    public bool WasKeyPressed(Key key)
    {
        var keys = Source.Keys;
        for (int i = 0; i < keys.Count; i++)
            if (keys[i] == key)
                return true;
        return false;
    }

    internal void BeginFrame(IBackend backend)
    {
        backend.Poll(_device);
        _screen.Follow(backend.Window);
        var first = _screen.WindowToCanvas(Source.Pointer);
        var second = Source.SecondFinger is { } finger ? _screen.WindowToCanvas(finger) : first;
        FingerCount = Source.SecondFinger != null ? 2 : IsDown || WasPressed ? 1 : 0;
        var before = Position;
        Position = (first + second) / 2;
        PreviousPosition = FingerCount == _fingersBefore ? before : Position;
        float spread = Vector2.Distance(first, second);
        PinchRatio = FingerCount == 2 && _fingersBefore == 2 && spread > 1 && _spreadBefore > 1 ? _spreadBefore / spread : 1;
        (_fingersBefore, _spreadBefore) = (FingerCount, spread);
    }

    internal void EndFrame()
    {
        _device.NextFrame();
        Driver?.NextFrame();
    }
}
