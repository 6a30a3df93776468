namespace Festival.Game.Shows;

// The shelf on which the jars wait for somebody who wants them.
public sealed partial class ReliveOrderManager
{
    /// <summary>How many jars of a kind the shelf of the open map holds.</summary>
    public static int GetMaxStorageByType(DvType dvType)
    {
        var map = SimManager.Instance.TargetLevelConfig;
        int places = dvType switch
        {
            DvType.NormalDv => map.NormalDvMaxStorageBase,
            DvType.AdvancedDv => map.AdvancedDvMaxStorageBase,
            _ => throw new ArgumentOutOfRangeException(nameof(dvType), dvType, null),
        };
        return places + (int)MathF.Round(App.Instance.BuffManager.GetBuffValue(CommonBuffType.DVMaxStack));
    }

    /// <returns>What found no room.</returns>
    public static int AddDvToOrderStorage(DvType dvType, int addAmount)
    {
        int added = Math.Clamp(GetMaxStorageByType(dvType) - SimManager.Instance.GetDv(dvType), 0, addAmount);
        if (added > 0)
        {
            SimManager.Instance.AddDv(dvType, added);
            AnalyticsManager.OnDVGet("performance_dv", dvType, added);
        }
        return addAmount - added;
    }
}
