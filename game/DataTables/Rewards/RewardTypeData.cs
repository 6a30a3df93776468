namespace Festival.Game.DataTables;

public sealed class RewardTypeData : TableBean
{
    public int Id;
    public CommonRewardType Type;
    [TextId] public string Name = "";
    [Address] public string IconSmall = "";
    [Address] public string IconBig = "";
}
