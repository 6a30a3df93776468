namespace Festival.Game.DataTables;

/// <summary>One day of the weekly pack.</summary>
public sealed class WeeklyPackData : TableBean
{
    /// <summary>The day, counted from 1.</summary>
    public int Id;
    public List<CommonRewardData> Rewards = [];
}
