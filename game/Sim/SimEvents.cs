namespace Festival.Game.Sim;

public readonly record struct SimLevelScoreChangeEvent(int TargetSimLevelId, int ScoreDelta);
public readonly record struct DevZoneUpgradeCompleteEvent(DevZone DevZone);
public readonly record struct FacilityUpgradeEvent(Facility Facility);
