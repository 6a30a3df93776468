using System.Runtime.InteropServices;

namespace Festival.Engine;

/// <summary>What the driver of the open window says of itself. Empty where it cannot be asked.</summary>
internal static unsafe class GraphicsDriver
{
    private const int VendorName = 0x1F00, RendererName = 0x1F01, VersionName = 0x1F02;

    private static readonly string Library = OperatingSystem.IsWindows() ? "opengl32.dll"
        : OperatingSystem.IsMacOS() ? "/System/Library/Frameworks/OpenGL.framework/OpenGL" : "libGL.so.1";

    public static GraphicsCard Card => new(Read(RendererName), Read(VendorName), Read(VersionName));

    private static string Read(int name) =>
        NativeLibrary.TryLoad(Library, out nint library) && NativeLibrary.TryGetExport(library, "glGetString", out nint read)
            ? Marshal.PtrToStringUTF8(((delegate* unmanaged<int, nint>)read)(name)) ?? "" : "";
}
