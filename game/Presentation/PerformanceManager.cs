namespace Festival.Game.Presentation;

/// <summary>The quality and frame rate that the player has chosen.</summary>
public static class PerformanceManager
{
    public static void Init() { }
    public static void Update() { }
    public static void OnEntryLevelPost() { }
}
