namespace Festival.Game.DataTables;

/// <summary>The pools in which a musician can be found.</summary>
public sealed class GachaRewardItemInfo : TableBean
{
    public int Id;
    public MusicianInfoData? Id_Ref;
    [KeyOf<GachaPoolInfo>] public List<int> HasThisAircraftPool = [];
}
