using static Festival.Game.WorldTour.WorldTourShowActionState;

namespace Festival.Game.WorldTour;

/// <summary>A concert on the agency's list: it waits for musicians, runs in real time and waits to be collected.</summary>
public sealed class ShowActionModel(WorldTourAction_Show info, WorldTourShowActionRecord state) : IShowActionPageDataProvider
{
    private double _startTime = state.ActionStartTimeStamp;

    public WorldTourAction_Show Info => info;
    public int Id => info.Id;
    public string NameIdt => info.NameIdt;
    public string DescIdt => info.DescIdt;
    public int FameRequirement => info.FameRequirement;
    public int MaxAssignCount => info.MaxAssignCount;
    public string BuildingIconPath => info.BuildingImagePath;
    public List<RewardInfo> CompleteRewards => info.CompleteRewards;
    public bool IsAdsShowAction => false;

    public WorldTourShowActionState CurrentState { get; private set; } = state.CurrentState;

    /// <summary>They are away until the concert is collected.</summary>
    public List<int> AssignedMusicianIds { get; private set; } = [.. state.AssignedMusicianIds];

    /// <summary>It has just ended, and nobody has been told yet.</summary>
    public bool IsFirstComplete { get; set; }

    public double RemainRealTimeSeconds => CurrentState == Running ? Math.Max(0, info.DurationSeconds - SavedMoment.Since(ref _startTime)) : 0;

    internal void Start(List<int> musicianIds) => (CurrentState, _startTime, AssignedMusicianIds) = (Running, AppTimeUtil.GetNow(), [.. musicianIds]);

    internal void End() => (CurrentState, IsFirstComplete) = (WaitingComplete, true);

    internal WorldTourActionRecord ToRecord() => new()
    {
        Id = Id,
        Type = WorldTourActionType.Show,
        ShowActionRecord = [new() { CurrentState = CurrentState, ActionStartTimeStamp = _startTime, AssignedMusicianIds = [.. AssignedMusicianIds] }],
    };
}
