namespace Festival.Game.DataTables;

/// <summary>A daily task starts again every morning, a challenge counts for good.</summary>
public enum TheVocalTaskType
{
    Daily = 1,
    Challenge,
}
