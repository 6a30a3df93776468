using System.Numerics;
using Raylib_cs;

namespace Festival.Engine;

/// <summary>Adds up what mouse, touch screen and keyboard do between two frames.</summary>
internal sealed class RaylibDevices
{
    private static readonly (KeyboardKey Device, Key Key)[] Plain =
    [
        (KeyboardKey.Escape, Key.Back), (KeyboardKey.Enter, Key.Enter), (KeyboardKey.KpEnter, Key.Enter), (KeyboardKey.Backspace, Key.Backspace),
        (KeyboardKey.Delete, Key.Delete), (KeyboardKey.Left, Key.Left), (KeyboardKey.Right, Key.Right), (KeyboardKey.Up, Key.Up), (KeyboardKey.Down, Key.Down),
        (KeyboardKey.Home, Key.Home), (KeyboardKey.End, Key.End), (KeyboardKey.Tab, Key.Tab), (KeyboardKey.F1, Key.Console),
    ];

    private static readonly (KeyboardKey Device, Key Key)[] WithControl =
    [
        (KeyboardKey.C, Key.Copy), (KeyboardKey.V, Key.Paste), (KeyboardKey.X, Key.Cut), (KeyboardKey.A, Key.SelectAll),
    ];

    public DeviceInput? Input { get; set; }

    public void Read()
    {
        if (Input is not { } input)
            return;
        ReadPointer(input);
        input.Wheel += Raylib.GetMouseWheelMove();
        foreach (var (device, key) in Plain)
            if (Raylib.IsKeyPressed(device) || key != Key.Back && Raylib.IsKeyPressedRepeat(device))
                input.PressKey(key);
        if (IsControlDown())
            foreach (var (device, key) in WithControl)
                if (Raylib.IsKeyPressed(device))
                    input.PressKey(key);
        for (int character = Raylib.GetCharPressed(); character != 0; character = Raylib.GetCharPressed())
            foreach (char part in char.ConvertFromUtf32(character))
                input.Type(part);
    }

    private static void ReadPointer(DeviceInput input)
    {
        input.Pointer = Flip(Raylib.GetMousePosition());
        input.SecondFinger = Raylib.GetTouchPointCount() > 1 ? Flip(Raylib.GetTouchPosition(1)) : null;
        Follow(input, PointerButton.Primary, MouseButton.Left);
        Follow(input, PointerButton.Secondary, MouseButton.Right);
        Follow(input, PointerButton.Middle, MouseButton.Middle);
    }

    private static void Follow(DeviceInput input, PointerButton button, MouseButton device)
    {
        if (Raylib.IsMouseButtonDown(device))
            input.Press(button);
        else
            input.Release(button);
    }

    private static Vector2 Flip(Vector2 fromTop) => new(fromTop.X, Raylib.GetScreenHeight() - fromTop.Y);

    private static bool IsControlDown() =>
        Raylib.IsKeyDown(KeyboardKey.LeftControl) || Raylib.IsKeyDown(KeyboardKey.RightControl) ||
        Raylib.IsKeyDown(KeyboardKey.LeftSuper) || Raylib.IsKeyDown(KeyboardKey.RightSuper);
}
