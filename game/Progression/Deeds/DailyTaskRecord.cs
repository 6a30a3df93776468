namespace Festival.Game.Progression;

/// <summary>A task that begins anew with every day, as it is saved.</summary>
public abstract class DailyTaskRecord
{
    [RowKey] public int TaskId;

    /// <summary>What was counted today; only the first number is used.</summary>
    public List<int> IntParametersProgress = [];
    public bool HasRewardApply;

    internal int Counted => IntParametersProgress is [var count, ..] ? count : 0;

    internal void Count(long amount)
    {
        if (IntParametersProgress.Count == 0)
            IntParametersProgress.Add(0);
        IntParametersProgress[0] = (int)Math.Min(Counted + amount, int.MaxValue);
    }

    internal virtual void BeginDay() => (IntParametersProgress, HasRewardApply) = ([], false);

    internal DailyTaskRecord Copy()
    {
        var copy = (DailyTaskRecord)MemberwiseClone();
        copy.IntParametersProgress = [.. IntParametersProgress];
        return copy;
    }
}
