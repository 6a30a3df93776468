namespace Festival.Game.TimedEvents;

public sealed class ActivitySystemConfig : GameConfig<ActivitySystemConfig>
{
    public int UnlockPlayerLevel = 10;

    /// <summary>Tasks count and the stall sells; then only the stall sells; then the village sleeps.</summary>
    public int GlobalRunningDurationMinutes = 1;
    public int GlobalClosingDurationMinutes = 1;
    public int GlobalCoolDownDurationMinutes = 1;
}
