namespace Festival.Game.Guides;

/// <summary>Soft hints for players who hesitate. Not open yet: it keeps what was saved and answers for a locked feature.</summary>
public sealed class WeakGuideManager() : LockedFeature([]);
