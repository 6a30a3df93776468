namespace Festival.Game.DataTables;

/// <summary>How likely a served visitor leaves a star at a facility or area.</summary>
public sealed class BattlePassStarDropData : TableBean
{
    public int Id;
    public int? FacilityId;
    public FacilityInfo? FacilityId_Ref;
    public int? DevZoneId;
    public DevZoneInfo? DevZoneId_Ref;
    public float DropProbability;
}
