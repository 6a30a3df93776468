namespace Festival.Game.DataTables;

/// <summary>One festival map.</summary>
public sealed class LevelDataInfo : TableBean
{
    public int Id;
    [TextId] public string NameIdt = "";
    [TextId] public string DescIdt = "";
    [Address] public string Image = "";
    [Address] public string ImageRound = "";

    /// <summary>1: open from the start. Otherwise the player unlocks it with both of the next two.</summary>
    public int UnlockAuto;

    /// <summary>The score needed on the map before this one.</summary>
    public int UnlockRank;
    public int UnlockSignerCount;

    /// <summary>Chapters to finish for the map's reward.</summary>
    public int TaskTargetValue;
    public CommonRewardType RewardType;
    public int RewardValue;
}
