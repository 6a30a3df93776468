namespace Festival.Game.Progression;

/// <summary>What the tables say of a task, whichever list it stands on.</summary>
/// <param name="Deed">Null: looking in is enough.</param>
/// <param name="PreTaskId">Listed once this one is claimed.</param>
public sealed record DeedTaskRow(int Id, Deed? Deed, List<int> Numbers, int? PreTaskId, string DescIdt)
{
    /// <summary>Time is counted in seconds and shown in minutes.</summary>
    internal int Unit => Deed == Progression.Deed.OnlineTimeCount ? (int)TimeSpan.SecondsPerMinute : 1;

    internal int Target => Numbers[Deed == Progression.Deed.GainMusician ? 1 : 0] / Unit;
}
