namespace Festival.Game.DataTables;

/// <summary>A season of the sticker album. One is open at a time.</summary>
public sealed class PuzzleGroupInfo : TableBean
{
    public int Id;
    [TextId] public string IdtName = "";
    /// <summary>Minutes that the group stays open.</summary>
    public int LifeTime;
    [Address] public string Image = "";
    /// <summary>Shown on the group's page; what is paid stands in the next two fields.</summary>
    public List<CommonRewardData> Rewards = [];
    public CommonRewardType RewardType;
    public int RewardValue;
}
