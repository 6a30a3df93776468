namespace Festival.Game.DataTables;

/// <summary>The tour fund of a map.</summary>
public sealed class WorldTourFundConfigData : TableBean
{
    /// <summary>The map.</summary>
    public int Id;
    public IAPId BaseIapId;
    public IAPId AdvancedIapId;
    public int BaseDiamondValue;
    public int AdvancedDiamondValue;
    public int MainPageUnlockRank;
}
