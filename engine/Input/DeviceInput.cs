using System.Numerics;

namespace Festival.Engine;

public enum PointerButton
{
    Primary,
    Secondary,
    Middle,
}

/// <summary>Keys with a meaning in the game. What is typed arrives as text.</summary>
public enum Key
{
    Back,
    Enter,
    Backspace,
    Delete,
    Left,
    Right,
    Up,
    Down,
    Home,
    End,
    Tab,
    Copy,
    Paste,
    Cut,
    Console,
}

/// <summary>What the devices have done since the last frame, in window pixels with y up.</summary>
public sealed class DeviceInput
{
    private readonly List<Key> _keys = [];
    private readonly List<char> _text = [];

    public Vector2 Pointer { get; set; }
    /// <summary>A second finger, while there is one.</summary>
    public Vector2? SecondFinger { get; set; }
    public float Wheel { get; set; }

    public IReadOnlyList<Key> Keys => _keys;
    public IReadOnlyList<char> Text => _text;

    internal uint Held { get; private set; }
    internal uint Pressed { get; private set; }
    internal uint Released { get; private set; }

    public bool IsHeld(PointerButton button) => (Held >> (int)button & 1) != 0;

    public void Press(PointerButton button = PointerButton.Primary)
    {
        uint bit = 1u << (int)button;
        if ((Held & bit) != 0)
            return;
        Held |= bit;
        Pressed |= bit;
    }

    public void Release(PointerButton button = PointerButton.Primary)
    {
        uint bit = 1u << (int)button;
        if ((Held & bit) == 0)
            return;
        Held &= ~bit;
        Released |= bit;
    }

    public void PressKey(Key key) => _keys.Add(key);

    public void Type(char character) => _text.Add(character);

    internal void NextFrame()
    {
        Pressed = Released = 0;
        Wheel = 0;
        _keys.Clear();
        _text.Clear();
    }
}
