namespace Festival.Game.DataTables;

/// <summary>What a stage holds: listeners, musicians, and the mood that its shows leave behind.</summary>
public sealed class StageInfoData : TableBean
{
    /// <summary>The stage's area.</summary>
    public int Id;
    public DevZoneInfo? Id_Ref;
    public int MaxNormalDVStorage;
    public int MaxAdvancedDVStorage;
    public float CrowdActorGoQueueMoveSpeedRate;
    public float CrowdActorEnterMoveSpeedRate;
    public int MaxAudienceCapacity;
    public int SlotNum;
    /// <summary>The score of the map from which each slot is open.</summary>
    public List<int> SlotUnlockContion = [];
    /// <summary>The lowest musician level that each slot takes.</summary>
    public List<int> SlotUpContion = [];
    /// <summary>Percent of the show income that each musician earns, by the size of the line-up.</summary>
    public List<int> Bonus = [];
    /// <summary>The map whose score opens the slots.</summary>
    [KeyOf<LevelDataInfo>] public int Level;
}
