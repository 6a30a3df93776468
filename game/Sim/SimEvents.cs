namespace Festival.Game.Sim;

// The map as a whole.
public readonly record struct EntryLevelPreEvent(int LevelId);
public readonly record struct EntryLevelPostEvent(int LevelId);
public readonly record struct LeaveLevelPreEvent(int LevelId);
public readonly record struct LeaveLevelPostEvent(int LevelId);
public readonly record struct UpdatePageLvlChangeEvent(int oldLevel, int newLevel);
public readonly record struct SimLevelScoreChangeEvent(int TargetSimLevelId, int ScoreDelta);

// Its clock.
public readonly record struct SimTimeMinuteEvent;
public readonly record struct SimTimeHourEvent;
public readonly record struct SimTimeDayEvent;

/// <summary>Set-pieces change over.</summary>
public readonly record struct DayNightChangeEvent;

// Its money and power.
public readonly record struct DataStatisticsChangeEvent;
public readonly record struct TotalPowerGenerationUpdateEvent(int OldValue, int NewValue);
public readonly record struct TotalElectricityConsumptionUpdateEvent(int OldValue, int NewValue);
public readonly record struct SurplusElectricityUpdateEvent(int OldValue, int NewValue);
public readonly record struct TotalTipUpdateEvent(int OldValue, int NewValue);
public readonly record struct TradeSettlementEvent(InteractionPointOwner Target, int SettlementAmount);
public readonly record struct TipSettlementEvent(int SettlementAmount);

// Its boosts, and its owner.
public readonly record struct QuickPassSwitchEvent(bool isActive);
public readonly record struct AutoCollectStarSwitchEvent(bool isActive);
public readonly record struct PlayerNameChangeEvent;

// Areas. The events marked "merged" come once, at the frame's end.
/// <summary>Merged.</summary>
public readonly record struct DevZoneApplyStateChangeEvent(DevZone DevZone, DevZoneState NewState, int NewLevel, DevZoneState OldState, int OldLevel);
/// <summary>Merged.</summary>
public readonly record struct DevZoneDataChangeEvent(DevZone DevZone);
public readonly record struct DevZoneCanUnlockStateChangeEvent(DevZone DevZone, bool CanUnlock);
public readonly record struct DevZoneUpgradeCompleteEvent(DevZone DevZone);
public readonly record struct UnlockConditionUpdateEvent;

// Facilities.
public readonly record struct FacilityUpgradeEvent(Facility Facility);
public readonly record struct FacilityCanUnlockStateChangeEvent(Facility Facility, bool CanUnlock);
/// <summary>Merged.</summary>
public readonly record struct FacilityApplyStateChangeEvent(Facility Facility, bool NewIsBuilt, int NewLevel, bool OldIsBuilt, int OldLevel);
