namespace Festival.Game;

/// <summary>Puts every reward where it belongs and knows how it looks.</summary>
public sealed class RewardManager : Component;
