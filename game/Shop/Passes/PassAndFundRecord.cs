namespace Festival.Game.Shop;

public enum BattlePassOpenState { NotOpen, PreOpen, Opening, WaitForClose, Closed }

public sealed class BattlePassInfoRecord
{
    public BattlePassOpenState openState;
    public double openStartTime;
    public bool isPremiumUnlocked;
    public bool isLuxuryUnlocked;
    public int level;
    public int exp;
    public List<BattlePassRewardStateInfo> battlePassRewardStates = [];
}

public struct BattlePassRewardStateInfo
{
    [RowKey] public int level;
    public int freeState;
    public int premiumState;
    public int luxuryState;
}

public sealed class FundInfoRecord
{
    public bool isBaseFundUnlocked;
    public bool isAdvancedFundUnlocked;
    public List<FundRewardStateInfo> fundRewardStates = [];
}

public sealed class WorldTourFundInfoRecord
{
    public bool isWorldTourBaseFundUnlocked;
    public bool isAdvancedWorldTourFundUnlocked;
    public List<FundRewardStateInfo> worldTourFundRewardStates = [];
}

public struct FundRewardStateInfo
{
    [RowKey] public int id;
    public int baseState;
    public int advancedState;
}
