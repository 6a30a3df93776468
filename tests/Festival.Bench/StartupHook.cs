using Festival.Bench;

/// <summary>.NET calls this in the published game before its own first line, when <see cref="Figures"/> asks for it. The name is prescribed.</summary>
internal static class StartupHook
{
    public static void Initialize() => FirstTap.Measure(Environment.GetCommandLineArgs()[^1]);
}
