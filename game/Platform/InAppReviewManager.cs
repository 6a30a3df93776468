namespace Festival.Game.Platform;

/// <summary>Asks happy players for a review. Not open yet: it keeps what was saved and answers for a locked feature.</summary>
public sealed class InAppReviewManager() : LockedFeature([]);
