namespace Festival.Game.Sim;

/// <summary>The festival's tab of the debug console.</summary>
internal static class SimDebugPanel
{
    public static void Init() { }
}
