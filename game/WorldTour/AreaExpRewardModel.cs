namespace Festival.Game.WorldTour;

public enum WorldTourAreaState { None, Locked, Running, WaitingPlayerAgreeComplete, Completed }

public enum WorldTourAreaExpRewardState { None, NotValid, WaitingToAcquire, Acquired }

/// <param name="AcquireExpNeeded">Concerts collected in the country.</param>
/// <param name="Reward">Null for a talk between the musicians.</param>
public sealed record AreaExpRewardModel(int AcquireExpNeeded, CommonRewardData? Reward, WorldTourAreaExpRewardState CurrentState);
