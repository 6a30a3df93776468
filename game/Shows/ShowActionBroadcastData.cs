namespace Festival.Game.Shows;

/// <summary>Who plays on a stage, or who will next.</summary>
public readonly record struct ShowActionBroadcastData(int StageId, bool IsNextShow, List<int> MusicianListId);
