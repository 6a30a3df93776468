using System.Runtime.InteropServices;

namespace Festival.Engine;

/// <summary>The language in which the device speaks to its owner. The runtime keeps it from us, since it formats all numbers alike.</summary>
internal static partial class DeviceLanguage
{
    private const int LongestName = 85;

    /// <returns>A tag such as "en" or "pt-BR"; empty when the device does not say.</returns>
    public static string Find() => OperatingSystem.IsWindows() ? FromWindows() : FromVariables();

    // "pt_BR.UTF-8" or "C"
    private static string FromVariables()
    {
        foreach (string name in (ReadOnlySpan<string>)["LC_ALL", "LC_MESSAGES", "LANG"])
            if (Environment.GetEnvironmentVariable(name)?.Split('.', '@')[0].Replace('_', '-') is { Length: > 1 } tag)
                return tag;
        return "";
    }

    private static unsafe string FromWindows()
    {
        char* name = stackalloc char[LongestName];
        return GetUserDefaultLocaleName(name, LongestName) > 0 ? new string(name) : "";
    }

    [LibraryImport("kernel32")]
    private static unsafe partial int GetUserDefaultLocaleName(char* name, int length);
}
