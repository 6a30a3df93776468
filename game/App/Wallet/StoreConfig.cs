namespace Festival.Game;

/// <summary>Packs, passes and presents that come by the day.</summary>
public sealed class StoreConfig : GameConfig<StoreConfig>
{
    public int WeeklyPackDiamondValue = 2000;
    public double WeeklyPackBuffDuration = 604800;
    public List<CommonBuffData> WeeklyPackBuffs = [];
    public int BattlePassLuxuryLevelUp = 10;
    public int BattlePassBaseExp = 1;
    public int BattlePassIAPExpRatio = 2;
    public int SignInUnlockLevel = 10;
    public int OnlineDurationUnlockLevel = 18;
    public float OnlineDurationDuration = 1296000;
    public float OnlineDurationCd = 86400;

    /// <summary>By how much the piggy bank is cheaper than the diamonds in it, in percent. 0 says nothing.</summary>
    public int OnlineDurationPaidDiscountTextValue;
    public List<AssetPathRef> AdRewardIconList = [];
    public int NoAdsVipMainPageUnlockRank = 8;
    public int ShopCashGroupUnlockLevel = 20;
}
