namespace Festival.Game.DataTables;

/// <summary>A picture of the sticker album.</summary>
public sealed class PuzzleInfo : TableBean
{
    public int Id;
    [KeyOf<PuzzleGroupInfo>] public int GroupId;
    [Address] public string Image = "";
    [TextId] public string IdtName = "";
    [TextId] public string IdtDesc = "";
    public CommonRewardType RewardType;
    public int RewardValue;
}
