using ImGuiNET;

namespace Festival.Engine;

/// <summary>
/// Windows for developers, written anew in every frame with ImGui and drawn over everything else. Its units are the
/// canvas's, y down. Games that never ask for it pay nothing.
/// </summary>
public sealed class DebugInterface : IDisposable
{
    // The library works for one game at a time, whatever thread that is on.
    private static readonly Lock Library = new();

    private readonly DebugDrawing _drawing = new();
    private readonly nint _context;

    public unsafe DebugInterface()
    {
        lock (Library)
        {
            _context = ImGui.CreateContext();
            ImGui.SetCurrentContext(_context);
            var io = ImGui.GetIO();
            io.NativePtr->IniFilename = null;   // it would keep the windows' places in whatever folder the game was started from
            DebugFont.Build(io.Fonts, _drawing);
            ImGui.GetStyle().ScaleAllSizes(2);
        }
        Session.Current.Loop.Add(FramePhase.Draw, Draw);
    }

    /// <summary>The moment to write windows.</summary>
    public event Action? Writing;

    public void Dispose()
    {
        lock (Library)
            ImGui.DestroyContext(_context);
    }

    private void Draw()
    {
        lock (Library)
        {
            ImGui.SetCurrentContext(_context);
            ReadDevices(ImGui.GetIO(), Session.Current.Input);
            ImGui.NewFrame();
            try
            {
                Writing?.Invoke();
            }
            catch (Exception error)
            {
                Log.Error("A debug window failed.", error);
            }
            ImGui.Render();
            _drawing.Draw(ImGui.GetDrawData());
        }
    }

    private static void ReadDevices(ImGuiIOPtr io, PointerInput input)
    {
        var canvas = Session.Current.Screen.Canvas;
        io.DisplaySize = canvas;
        io.DeltaTime = MathF.Max(Time.UnscaledDelta, 0.001f);
        io.AddMousePosEvent(input.Position.X, canvas.Y - input.Position.Y);
        if (input.WasPressed)
            io.AddMouseButtonEvent(0, true);
        if (!input.IsDown)
            io.AddMouseButtonEvent(0, false);
        io.AddMouseWheelEvent(0, input.Wheel);
        foreach (char character in input.Text)
            io.AddInputCharacter(character);
        foreach (var key in input.Keys)
            if (Translate(key) is var pressed and not ImGuiKey.None)
            {
                io.AddKeyEvent(pressed, true);
                io.AddKeyEvent(pressed, false);
            }
    }

    private static ImGuiKey Translate(Key key) => key switch
    {
        Key.Enter => ImGuiKey.Enter,
        Key.Backspace => ImGuiKey.Backspace,
        Key.Delete => ImGuiKey.Delete,
        Key.Left => ImGuiKey.LeftArrow,
        Key.Right => ImGuiKey.RightArrow,
        Key.Home => ImGuiKey.Home,
        Key.End => ImGuiKey.End,
        Key.Tab => ImGuiKey.Tab,
        _ => ImGuiKey.None,
    };
}
