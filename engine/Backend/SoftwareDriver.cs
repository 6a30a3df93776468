using System.Runtime.InteropServices;

namespace Festival.Engine;

/// <summary>Tells whether the open window is drawn by the processor, as on virtual screens.</summary>
internal static class SoftwareDriver
{
    /// <summary>What can be known before there is a window: no graphics card in sight, or none that draws.</summary>
    public static bool IsExpected => OperatingSystem.IsLinux() &&
        (Environment.GetEnvironmentVariable("LIBGL_ALWAYS_SOFTWARE") is "1" or "true" || !Path.Exists("/dev/nvidiactl") && !Path.Exists("/dev/dxg") && !HasRenderNode());

    public static bool IsCurrent() => OperatingSystem.IsLinux() && GraphicsDriver.Card.Name is var name
        && (name.Contains("llvmpipe", StringComparison.OrdinalIgnoreCase) || name.Contains("softpipe", StringComparison.OrdinalIgnoreCase));

    /// <summary>Lets its threads begin with what they have been given so far.</summary>
    public static void Flush() => glFlush();

    /// <summary>It draws from the same memory as the game. What the start has left free there goes back to the system.</summary>
    public static void ReturnMemory()
    {
        try
        {
            malloc_trim(0);
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException)
        {
            // Other libraries than GNU's return it by themselves.
        }
    }

    private static bool HasRenderNode() => Directory.Exists("/dev/dri") && Directory.EnumerateFiles("/dev/dri", "renderD*").Any();

    [DllImport("libGL.so.1")] private static extern void glFlush();
    [DllImport("libc.so.6")] private static extern int malloc_trim(nint keep);
}
