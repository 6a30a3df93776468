namespace Festival.Game.Sim;

public enum SimRecordVersion { NoVersion, Init }

public struct DevZoneRecord
{
    public int devZoneId;
    public DevZoneState state;
    public int level;
    public double startUpgradeTime;
    public float acceleratedUpgrade;
    public int buildPageAdAcceleratedCount;
}

public struct FacilityRecord
{
    public int facilityId;
    public int level;
}

public sealed class SimLevelRecord
{
    public int levelId;
    public double simTime;
    public double realTime;
    public long cash;
    public long gold;
    public int normalDv;
    public int advancedDv;
    public double quickPassEndTime;
    public double quickPassDuration;
    public double boostProfitEndTime;
    public double autoCollectStarEndTime;
    public double lastUpdateAppNow;
    public double offlineTime;
    public FundInfoRecord fundInfoRecord = new();
    public WorldTourFundInfoRecord worldTourFundInfoRecord = new();
    public BattlePassInfoRecord battlePassInfoRecord = new();
    public List<SimLevelBubbleInfoRecord> SimLevelBubbleInfos = [];
}

public struct SimLevelBubbleInfoRecord
{
    public SimLevelBubbleType BubbleType;
    public int ShowBubbleCount;
    public bool IsResetDayCount;
}
