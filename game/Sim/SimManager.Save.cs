namespace Festival.Game.Sim;

public sealed partial class SimManager
{
    private readonly Dictionary<int, DevZoneRecordState> _devZoneRecordStateMap = [];
    private readonly Dictionary<int, FacilityRecordState> _facilityRecordStateMap = [];

    // Areas and facilities that the tables no longer know: kept in case they return.
    private readonly Dictionary<int, DevZoneRecordState> _missingDataDevZoneRecordStateMap = [];
    private readonly Dictionary<int, FacilityRecordState> _missingDataFacilityRecordStateMap = [];

    public bool IsFundPageOpenedToday { get; set; }

    /// <summary>Between two maps there is nothing whole to save.</summary>
    public bool IsAllowSave() => IsLevelValid();

    public void Load(GameRecord record)
    {
        TargetLevelId = record.simVersion == SimRecordVersion.NoVersion ? SimConfig.Instance.firstLevelId : record.currentSimLevelId;
        BoostProfitAdCount = record.boostProfitAdCount;
        IsBoostProfitGetRewardToday = record.isBoostProfitGetRewardToday;
        IsFundPageOpenedToday = record.isFundPageOpenedToday;
        (_playerName, _nameChangeCount) = (record.playerName, record.nameChangeCount);
        LevelRecordStates.Clear();
        _devZoneRecordStateMap.Clear();
        _missingDataDevZoneRecordStateMap.Clear();
        _facilityRecordStateMap.Clear();
        _missingDataFacilityRecordStateMap.Clear();
        foreach (var map in record.simLevelRecords)
            LevelRecordStates.Add(map.levelId, map.ToState());
        foreach (var area in record.devZoneRecords)
            LoadArea(area);
        foreach (var facility in record.facilityRecords)
            LoadFacility(facility);
    }

    public void GiveBack(GameRecord record, LostTime lost)
    {
        foreach (var before in lost.Before.simLevelRecords)
        {
            if (record.simLevelRecords.Find(map => map.levelId == before.levelId) is not { } map)
                continue;
            if (map.boostProfitEndTime == before.boostProfitEndTime)
                map.boostProfitEndTime = lost.Move(before.boostProfitEndTime);
            if (map.autoCollectStarEndTime == before.autoCollectStarEndTime)
                map.autoCollectStarEndTime = lost.Move(before.autoCollectStarEndTime);
            var (pass, passBefore) = (map.battlePassInfoRecord, before.battlePassInfoRecord);
            if (pass.openStartTime == passBefore.openStartTime && passBefore.openState is BattlePassOpenState.Opening or BattlePassOpenState.WaitForClose)
                (pass.openState, pass.openStartTime) = (passBefore.openState, lost.Move(passBefore.openStartTime));
        }
    }

    public void Save(GameRecord record)
    {
        record.simVersion = SimRecordVersion.Init;
        record.currentSimLevelId = TargetLevelId;
        record.boostProfitAdCount = BoostProfitAdCount;
        record.isBoostProfitGetRewardToday = IsBoostProfitGetRewardToday;
        record.isFundPageOpenedToday = IsFundPageOpenedToday;
        (record.playerName, record.nameChangeCount) = (_playerName, _nameChangeCount);
        foreach (var (id, map) in LevelRecordStates)
            record.simLevelRecords.Add(SimLevelRecord.FromState(id, map));
        AddAreas(record, _devZoneRecordStateMap);
        AddAreas(record, _missingDataDevZoneRecordStateMap);
        AddFacilities(record, _facilityRecordStateMap);
        AddFacilities(record, _missingDataFacilityRecordStateMap);
    }

    /// <summary>The map has changed its day: bubbles may show up again.</summary>
    public void ResetOnDayAllLevelBubbleCount()
    {
        using var save = new RecordTransaction(ETransactionName.LevelBubbleInfoDayReset);
        foreach (var map in LevelRecordStates.Values)
            foreach (var bubble in map.SimLevelBubbleInfos.Values)
                bubble.ResetCount();
    }

    private void LoadArea(DevZoneRecord area)
    {
        var state = new DevZoneRecordState
        {
            State = area.state,
            Level = area.level,
            StartUpgradeTime = area.startUpgradeTime,
            AcceleratedUpgrade = area.acceleratedUpgrade,
            BuildPageAdAcceleratedCount = area.buildPageAdAcceleratedCount,
        };
        if (TableManager.Tables.TbDevZone.GetOrDefault(area.devZoneId) is not { } row)
        {
            _missingDataDevZoneRecordStateMap.Add(area.devZoneId, state);
            return;
        }
        if (row.Id_Ref != null)
            state.Level = Math.Min(state.Level, row.Id_Ref.LevelData.Count);
        // A state that nobody knew was set back. Whatever has a level stands.
        if (state.Level > 0 && state.State < DevZoneState.Construction)
            state.State = DevZoneState.Built;
        _devZoneRecordStateMap.Add(area.devZoneId, state);
    }

    private void LoadFacility(FacilityRecord facility)
    {
        var state = new FacilityRecordState { Level = facility.level };
        if (TableManager.Tables.TbFacility.GetOrDefault(facility.facilityId) is not { } row)
        {
            _missingDataFacilityRecordStateMap.Add(facility.facilityId, state);
            return;
        }
        if (row.Id_Ref != null)
            state.Level = Math.Min(state.Level, row.Id_Ref.LevelData.Count);
        _facilityRecordStateMap.Add(facility.facilityId, state);
    }

    private static void AddAreas(GameRecord record, Dictionary<int, DevZoneRecordState> areas)
    {
        foreach (var (id, area) in areas)
            record.devZoneRecords.Add(new()
            {
                devZoneId = id,
                state = area.State,
                level = area.Level,
                startUpgradeTime = area.StartUpgradeTime,
                acceleratedUpgrade = area.AcceleratedUpgrade,
                buildPageAdAcceleratedCount = area.BuildPageAdAcceleratedCount,
            });
    }

    private static void AddFacilities(GameRecord record, Dictionary<int, FacilityRecordState> facilities)
    {
        foreach (var (id, facility) in facilities)
            record.facilityRecords.Add(new() { facilityId = id, level = facility.Level });
    }
}
