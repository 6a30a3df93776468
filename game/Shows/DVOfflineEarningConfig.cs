namespace Festival.Game.Shows;

/// <summary>How much mood the stages gather while the player is away.</summary>
public sealed class DVOfflineEarningConfig
{
    // The share of what the programme would leave behind under his eyes.
    public float ParameterK1NormalDv = 0.5f;
    public float ParameterK1AdvancedDv = 0.5f;

    // The luck of an absence, from and to.
    public float ParameterK2 = 0.8f;
    public float ParameterK3 = 1.2f;

    public List<DVOfflineEarningLimit> EarningLimitRangeList = [new(5, DVOfflineEarningLimit.NoEnd, 60, 10)];

    public DVOfflineEarningLimit FindLimit(int minutes) =>
        EarningLimitRangeList.Find(limit => minutes >= limit.OfflineTimeMin && (limit.OfflineTimeMax == DVOfflineEarningLimit.NoEnd || minutes <= limit.OfflineTimeMax));
}

/// <summary>The most that a stage gathers in an absence of so many minutes.</summary>
public readonly record struct DVOfflineEarningLimit(int OfflineTimeMin, int OfflineTimeMax, int NormalDVMax, int AdvancedDVMax)
{
    public const int NoEnd = -1;
}
