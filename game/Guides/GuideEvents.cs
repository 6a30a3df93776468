namespace Festival.Game.Guides;

public readonly record struct GuideStartEvent(GuideData Guide);

/// <summary>The player has his hands free again, and the guide counts as seen.</summary>
public readonly record struct GuideEndEvent(GuideData Guide);
