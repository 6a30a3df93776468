namespace Festival.Game.Gacha;

public enum GachaRecordVersion { NoVersion, Init }

/// <summary>How far the player is in one pool.</summary>
public sealed record GachaSlotGroupRecord
{
    [RowKey, KeyOf<GachaPoolInfo>] public int Id;
    public int GlobalGachaCounter;
    public int Points;
    public int PityTimer;
    public int AdsPaidTimesToday;
    public double LastNoAdsPayTimeStamp;
    public double ActivationTimestamp;
    public double AdsStartTimestamp;
    /// <summary>Whoever was on stage when the game was closed has gone home.</summary>
    [MovesOn] public List<GachaSlotRecord> GachaSlotList = [];
    public List<int> rewardPhase = [];
}

public struct GachaSlotRecord
{
    [RowKey] public int Id;
    public bool IsClaimed;
    public int RewardItemId;
    public bool IsFragment;
}
