namespace Festival.Game.TimedEvents;

public struct OnlineDurationRewardStateInfo
{
    public int id;
    public int state;
}

public sealed class OnlineDurationFreeRewardedValueString
{
    public int id;
    public string value = "";
}
