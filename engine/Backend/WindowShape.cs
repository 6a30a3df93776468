namespace Festival.Engine;

/// <summary>How a player likes the window: its size while it does not fill the screen, whether it does, and where its middle stands.</summary>
public readonly record struct WindowShape(int Width, int Height, WindowFill Fill, int MiddleX, int MiddleY);

public enum WindowFill
{
    None,
    Maximized,
    FullScreen,
}
