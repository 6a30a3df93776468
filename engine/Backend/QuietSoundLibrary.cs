using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Festival.Engine;

/// <summary>On Linux the system's sound library writes a page of complaints where there is no sound card. The game plays on without it.</summary>
internal static unsafe class QuietSoundLibrary
{
    private const string Library = "libasound.so.2";

    public static void Hush()
    {
        if (OperatingSystem.IsLinux() && NativeLibrary.TryLoad(Library, out nint library) && NativeLibrary.TryGetExport(library, "snd_lib_error_set_handler", out nint setHandler))
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<byte*, int, byte*, int, byte*, void>, int>)setHandler)(&Ignore);
    }

    // What follows the format, as in printf, is left where it is.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Ignore(byte* file, int line, byte* function, int error, byte* format)
    {
    }
}
