namespace Festival.Tests.Sim;

/// <summary>Changes a test's own tables, so that its numbers are easy to follow.</summary>
internal static class FestivalTables
{
    private static Tables Tables => TableManager.Tables;

    /// <summary>The festival earns nothing but the tips of the village green.</summary>
    public static void EarnOnlyTips(int tipsOfAnHour)
    {
        foreach (var buffs in Tables.TbDevZoneUpgrade.DataList.SelectMany(area => area.LevelData).Select(level => level.BuffList)
            .Concat(Tables.TbFacilityUpgrade.DataList.SelectMany(facility => facility.LevelData).Select(level => level.BuffList)))
            buffs.RemoveAll(buff => buff is BuffInfo_Cash or BuffInfo_Tip);
        foreach (var level in Tables.TbDevZoneUpgrade[1003].LevelData)
            level.BuffList.Add(new BuffInfo_Tip { Value = tipsOfAnHour });
    }

    /// <summary>Makes a level of an area free to build, and sets how long it takes.</summary>
    public static DevZoneLevelInfo Open(int area, int level, float seconds)
    {
        var data = Tables.TbDevZoneUpgrade[area].LevelData[level - 1];
        data.UpgradeCost.Clear();
        data.UnlockConditions.Clear();
        data.UpgradeTime = seconds;
        return data;
    }
}
