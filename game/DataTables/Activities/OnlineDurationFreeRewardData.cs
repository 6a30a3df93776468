namespace Festival.Game.DataTables;

/// <summary>A present for having played so long today.</summary>
public sealed class OnlineDurationFreeRewardData : TableBean
{
    public int Id;

    /// <summary>Seconds.</summary>
    public float Time;
    [TextId] public string FreeOnlineDesc = "";
    public List<CommonRewardData> FreeReward = [];
}
