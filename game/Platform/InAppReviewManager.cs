namespace Festival.Game.Platform;

/// <summary>Asks happy players for a review.</summary>
public sealed class InAppReviewManager() : LockedFeature([]);
