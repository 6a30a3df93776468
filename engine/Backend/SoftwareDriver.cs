using System.Runtime.InteropServices;

namespace Festival.Engine;

/// <summary>The processor in the place of a graphics card, as on virtual screens: whether it draws the open window, and what it is spared.</summary>
internal static unsafe class SoftwareDriver
{
    private const int Texture = 0x0DE1, LastLevel = 0x813D, Rgba8 = 0x8058, Rgba = 0x1908, Bytes = 0x1401;
    private const int TrimThreshold = -1, UsualThreshold = 128 * 1024;

    /// <summary>What can be known before there is a window: no graphics card in sight, or none that draws.</summary>
    public static bool IsExpected => OperatingSystem.IsLinux() &&
        (Environment.GetEnvironmentVariable("LIBGL_ALWAYS_SOFTWARE") is "1" or "true" || !Path.Exists("/dev/nvidiactl") && !Path.Exists("/dev/dxg") && !HasRenderNode());

    public static bool IsCurrent() => OperatingSystem.IsLinux() && GraphicsDriver.Card.Name is var name
        && (name.Contains("llvmpipe", StringComparison.OrdinalIgnoreCase) || name.Contains("softpipe", StringComparison.OrdinalIgnoreCase));

    /// <summary>Lets its threads begin with what they have been given so far.</summary>
    public static void Flush() => glFlush();

    /// <summary>
    /// Loads a coloured picture and its smaller copies. It is told how many there are: otherwise it makes room
    /// for the first alone, and once more for all of them.
    /// </summary>
    public static uint LoadTexture(byte* pixels, int width, int height, int levels)
    {
        uint id;
        glGenTextures(1, &id);
        glBindTexture(Texture, id);
        glTexParameteri(Texture, LastLevel, levels - 1);
        for (int level = 0; level < levels; level++)
        {
            glTexImage2D(Texture, level, Rgba8, width, height, 0, Rgba, Bytes, pixels);
            pixels += width * height * 4;
            (width, height) = (Math.Max(1, width / 2), Math.Max(1, height / 2));
        }
        glBindTexture(Texture, 0);
        return id;
    }

    /// <summary>It draws from the same memory as the game. What the start has left free there goes back to the system.</summary>
    public static void ReturnMemory()
    {
        try
        {
            // During the start it is kept, since it is soon needed again.
            mallopt(TrimThreshold, UsualThreshold);
            malloc_trim(0);
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException)
        {
            // Other libraries than GNU's return it by themselves.
        }
    }

    private static bool HasRenderNode() => Directory.Exists("/dev/dri") && Directory.EnumerateFiles("/dev/dri", "renderD*").Any();

    [DllImport("libGL.so.1")] private static extern void glFlush();
    [DllImport("libGL.so.1")] private static extern void glGenTextures(int count, uint* ids);
    [DllImport("libGL.so.1")] private static extern void glBindTexture(int kind, uint id);
    [DllImport("libGL.so.1")] private static extern void glTexParameteri(int kind, int name, int value);
    [DllImport("libGL.so.1")] private static extern void glTexImage2D(int kind, int level, int stored, int width, int height, int border, int format, int type, byte* pixels);
    [DllImport("libc.so.6")] private static extern int malloc_trim(nint keep);
    [DllImport("libc.so.6")] private static extern int mallopt(int option, int value);
}
