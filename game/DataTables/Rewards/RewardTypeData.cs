namespace Festival.Game.DataTables;

public sealed class RewardTypeData : TableBean
{
    public int Id;
    public CommonRewardType Type;
    public string Name = "";
    public string IconSmall = "";
    public string IconBig = "";
}
