namespace Festival.Game.DataTables;

/// <summary>A picture of the sticker album.</summary>
public sealed class PuzzleInfo : TableBean
{
    public int Id;
    public int GroupId;
    public string Image = "";
    public string IdtName = "";
    public string IdtDesc = "";
    public CommonRewardType RewardType;
    public int RewardValue;
}
