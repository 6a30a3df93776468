using System.Runtime.InteropServices;

namespace Festival.Engine;

/// <summary>Tells whether the open window is drawn by the processor, as on virtual screens.</summary>
internal static class SoftwareDriver
{
    private const int RendererName = 0x1F01;

    /// <summary>Before any window: there is no graphics card in sight, so asking for its services would only cost time.</summary>
    public static bool IsExpected => OperatingSystem.IsLinux() && !Path.Exists("/dev/dri") && !Path.Exists("/dev/nvidiactl") && !Path.Exists("/dev/dxg");

    public static bool IsCurrent()
    {
        if (!OperatingSystem.IsLinux())
            return false;
        try
        {
            string name = Marshal.PtrToStringUTF8(glGetString(RendererName)) ?? "";
            return name.Contains("llvmpipe", StringComparison.OrdinalIgnoreCase) || name.Contains("softpipe", StringComparison.OrdinalIgnoreCase);
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException)
        {
            return false;
        }
    }

    [DllImport("libGL.so.1")] private static extern nint glGetString(int name);
}
