namespace Festival.Game.Musicians;

/// <summary>The musicians' tab of the debug console.</summary>
internal static class MusicianDebugPanel
{
    public static void Init() { }
}
