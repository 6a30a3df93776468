namespace Festival.Game.DataTables;

/// <summary>The tour fund of a map.</summary>
public sealed class WorldTourFundConfigData : TableBean
{
    /// <summary>The map.</summary>
    [KeyOf<LevelDataInfo>] public int Id;
    [KeyOf<IapData>] public IAPId BaseIapId;
    [KeyOf<IapData>] public IAPId AdvancedIapId;
    public int BaseDiamondValue;
    public int AdvancedDiamondValue;
    public int MainPageUnlockRank;
}
