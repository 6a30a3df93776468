namespace Festival.Game.DataTables;

/// <summary>A daily task starts again every morning, a challenge runs as long as the fair.</summary>
public enum ActivityTaskType
{
    Daily = 1,
    Challenge,
}
