using Festival.Game.DataTables;

namespace Festival.Content;

/// <summary>The maps, their areas and facilities.</summary>
internal sealed class FestivalChecks : TableChecks
{
    /// <summary>What code and guides name: the gate, the two first stages, the fans' place and the bus.</summary>
    private static readonly int[] NamedAreas = [1001, 1010, 1011, 1012];
    private const int NamedFacility = 1101;

    protected override void Check()
    {
        RequireNoGaps(Tables.TbLevels);
        foreach (var map in Tables.TbLevels.DataList)
            CheckMap(map);
        foreach (var area in Tables.TbDevZone.DataList)
            CheckArea(area);
        foreach (var facility in Tables.TbFacility.DataList)
            Require(facility.Id_Ref?.LevelData.Count >= Math.Max(1, facility.DefaultLevel), facility, "The facility has no levels.");
        foreach (var levels in Tables.TbDevZoneUpgrade.DataList)
            CheckLevels(levels, levels.LevelData, level => (level.Level, level.UpgradeCost, level.BuffList));
        foreach (var levels in Tables.TbFacilityUpgrade.DataList)
            CheckLevels(levels, levels.LevelData, level => (level.Level, level.UpgradeCost, level.BuffList));
        foreach (var stage in Tables.TbStageInfo.DataList)
            Require(stage.Id_Ref?.Type == DevZoneType.Stage && stage.Bonus.Count >= stage.SlotNum, stage, "The area is no stage, or has no bonus for a full line-up.");
    }

    private void CheckMap(LevelDataInfo map)
    {
        var areas = Tables.TbDevZone.DataList.Where(area => area.Level == map.Id).ToList();
        foreach (var kind in (DevZoneType[])[DevZoneType.Ticket, DevZoneType.Waiting, DevZoneType.Restroom, DevZoneType.Stage])
            Require(areas.Any(area => area.Type == kind), map, $"The map has no area of the kind {kind}, which every visitor's way leads through.");
        foreach (bool isVip in (bool[])[false, true])
            Require(Tables.TbCrowdActor.DataList.Any(visitor => visitor.IsVip == isVip && visitor.LevelList.Contains(map.Id)), map, $"Nobody comes to the map {(isVip ? "as a VIP" : "on foot")}.");
        // Entering a map asks these for its row.
        Table[] asked =
        [
            Tables.TbExCash, Tables.TbGameLevelQuest, Tables.TbGameLevelAdsQuest, Tables.TbChapterAdsTask,
            Tables.TbGameLevelReliveOrder, Tables.TbGameLevelReliveOrderSlot, Tables.TbGrowthFundConfig,
        ];
        foreach (var table in asked)
            Require(table.Rows.Any(row => table.KeyOf(row).Equals(map.Id)), map, $"{table.Name} has no row for this map.");
        if (map.Id != 1)
            return;
        Require(map.UnlockAuto == 1, map, "The first map must be open.");
        foreach (int area in NamedAreas)
            Require(Tables.TbDevZone.GetOrDefault(area) != null, map, $"There must be an area {area}: the game names it.");
        Require(Tables.TbFacility.GetOrDefault(NamedFacility)?.Type == FacilityType.Bus, map, $"Facility {NamedFacility} must be the bus: the first guide waits for it.");
    }

    private void CheckArea(DevZoneInfo area)
    {
        Require(area.Id_Ref?.LevelData.Count > 0, area, "The area has no levels.");
        Require(area.Type != DevZoneType.Stage || Tables.TbStageInfo.GetOrDefault(area.Id) != null, area, "A stage needs a row in TbStageInfo.");
        foreach (var needed in area.ActiveDependent.Select(Tables.TbDevZone.GetOrDefault).OfType<DevZoneInfo>())
        {
            Require(needed.Level == area.Level, area, $"It waits for area {needed.Id}, which is on another map.");
            Require(!area.InitBuilt || needed.InitBuilt, area, $"It stands from the start, but waits for area {needed.Id}, which does not.");
        }
        if (area.SpecialZoneType == SpecialDevZoneType.LikesCollector)
            Require(area.Id_Ref!.LevelData.All(level => level.BuffList.OfType<BuffInfo_LikesGenPerSec>().Any() && level.BuffList.OfType<BuffInfo_LikesStorageCount>().Any()), area,
                "Every level must say how many likes it gathers and holds.");
    }

    private void CheckLevels<T>(TableBean row, List<T> levels, Func<T, (int Number, List<CostInfo> Costs, List<BuffInfo> Buffs)> read)
    {
        var before = new HashSet<Type>();
        for (int i = 0; i < levels.Count; i++)
        {
            var (number, costs, buffs) = read(levels[i]);
            Require(number == i + 1, row, $"Level {number} stands in the place of level {i + 1}.");
            Require(costs.Count > 0, row, $"Level {number} costs nothing.");
            // A level replaces the one before, so what it leaves out is lost.
            var now = buffs.Select(buff => buff.GetType()).ToHashSet();
            foreach (var lost in before.Except(now))
                Require(false, row, $"Level {number} loses {lost.Name}.");
            before = now;
        }
    }
}
