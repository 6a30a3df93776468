namespace Festival.Game.Sim;

/// <summary>The light of the map, by its clock.</summary>
public sealed class DayNightManager : Component
{
    public static void OnEnterGameLevelPost() { }
}
