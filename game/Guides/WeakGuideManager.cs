namespace Festival.Game.Guides;

/// <summary>Soft hints for players who hesitate.</summary>
public sealed class WeakGuideManager() : LockedFeature([]);
