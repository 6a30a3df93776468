namespace Festival.Game.Shows;

/// <summary>Who plays on a stage, or who will next and when.</summary>
public readonly record struct ShowActionBroadcastData(int StageId, bool IsNextShow, int Hour, List<int> MusicianListId);
