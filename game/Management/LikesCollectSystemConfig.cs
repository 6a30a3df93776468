namespace Festival.Game.Management;

/// <summary>How fan fences work, and what helps them.</summary>
public sealed class LikesCollectSystemConfig
{
    /// <summary>Real seconds from one handful of likes to the next.</summary>
    public int GlobalLikesCollectInterval = 30;

    // All at once: so many minutes of likes, a few times a day.
    public int AdsCollectAtOnceMaxTimesOneDay = 3;
    public int CollectAtOnceMaxTimesOneDay = 2;
    public int CollectAtOnceDiamondsCost = 2;
    public int CollectAtOnceRewardTime = 5;
    public int CollectAtOnceMinLikesGenerate = 15;

    // Minutes. Cool-downs count from the beginning.
    public int AutoCollectLastMinutes = 5;
    public int AutoCollectCoolDownMinutes = 15;
    public int CollectSpeedUpLastMinutes = 5;
    public int CollectSpeedUpCoolDownMinutes = 15;

    /// <summary>1 means twice as many.</summary>
    public float CollectSpeedUpModifier = 1;
}
