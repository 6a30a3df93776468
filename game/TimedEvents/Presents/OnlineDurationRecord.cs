namespace Festival.Game.TimedEvents;

public struct OnlineDurationRewardStateInfo
{
    [RowKey] public int id;
    public int state;
}

public sealed class OnlineDurationFreeRewardedValueString
{
    [RowKey] public int id;
    public string value = "";
}
