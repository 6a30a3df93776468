namespace Festival.Game.TimedEvents;

public sealed class LadderGiftSystemConfig : GameConfig<LadderGiftSystemConfig>
{
    public int UnlockPlayerLevel = 20;
}
