namespace Festival.Game.Sim;

public enum DayNightState { Day, Night, Disable }

/// <summary>The light of the map, by its clock.</summary>
public sealed class DayNightManager : Component
{
    public static DayNightState CurState => DayNightState.Day;

    public static void OnEnterGameLevelPost() { }
}
