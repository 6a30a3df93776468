namespace Festival.Game.DataTables;

/// <summary>Spins whose outcome is settled. Every wheel needs a row, if an empty one.</summary>
public sealed class TurntableGuaranteesInfo : TableBean
{
    [KeyOf<TurntableWheelRewardInfo>] public int GroupId;
    public List<GuaranteesItemInfo> GuaranteesItemList = [];
}
