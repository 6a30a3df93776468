namespace Festival.Game.WorldTour;

public enum WorldTourSystemVersion { NoVersion, Init }

public enum WorldTourActionType { Show, Drama, AdShow }

public enum WorldTourShowActionState { WaitingTrigger = 100, Running = 110, WaitingComplete = 120, Completed = 130 }

/// <summary>A concert holds one entry in its show list, a drama one in the other.</summary>
public sealed class WorldTourActionRecord
{
    [RowKey, KeyOf<WorldTourAction_AdShow>, KeyOf<WorldTourAction_Show>, KeyOf<WorldTourAction_Drama>] public int Id;
    public WorldTourActionType Type;
    public List<WorldTourShowActionRecord> ShowActionRecord = [];
    public List<WorldTourDramaActionRecord> DramaActionRecord = [];
}

public sealed class WorldTourShowActionRecord
{
    public WorldTourShowActionState CurrentState = WorldTourShowActionState.WaitingTrigger;
    public double ActionStartTimeStamp;
    [KeyOf<MusicianInfoData>] public List<int> AssignedMusicianIds = [];
}

public struct WorldTourDramaActionRecord;

/// <summary>Tours once went from map to map. What older saves tell of them is kept as it is.</summary>
public sealed class WorldTourMapRecord
{
    [RowKey] public int Id;
    public List<WorldTourAreaRecord> AreaRecords = [];
}

public sealed class WorldTourAreaRecord
{
    [RowKey] public int Id;
    public List<int> CompletedActionIds = [];
    public List<int> AcquiredExpRewardIds = [];
    public List<WorldTourActionRecord> ActiveActions = [];
    public bool IsPlayerAgreeThisAreaComplete;
    public long AreaStarTimestamp;
}
