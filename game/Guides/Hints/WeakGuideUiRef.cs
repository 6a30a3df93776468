namespace Festival.Game.Guides;

/// <summary>Something that a soft hint can point at.</summary>
public sealed class WeakGuideUiRef : GuideTarget<WeakGuideUiRef>;
