namespace Festival.Game.DataTables;

/// <summary>When a map's season pass opens, how long it lasts and what it is worth.</summary>
public sealed class BattlePassConfigData : TableBean
{
    [KeyOf<LevelDataInfo>] public int Id;
    [KeyOf<LevelDataInfo>] public int MapId;

    /// <summary>The map's score that announces the pass, and the one that opens it.</summary>
    public int PreRank;
    public int OpenRank;
    public int OpenDay;

    /// <summary>Days more to take what was earned.</summary>
    public int DelayCloseDay;
    [KeyOf<IapData>] public IAPId PremiumIapId;
    [KeyOf<IapData>] public IAPId LuxuryIapId;
    public int FreeDiamondValue;
    public int PremiumDiamondValue;
    public int LuxuryDiamondValue;
}
