namespace Festival.Game.DataTables;

/// <summary>A map's growth fund.</summary>
public sealed class GrowthFundConfigData : TableBean
{
    [KeyOf<LevelDataInfo>] public int Id;
    [KeyOf<IapData>] public IAPId BaseIapId;
    [KeyOf<IapData>] public IAPId AdvancedIapId;
    public int BaseDiamondValue;
    public int AdvancedDiamondValue;

    /// <summary>The map's score from which the main screen shows the fund.</summary>
    public int MainPageUnlockRank;
}
