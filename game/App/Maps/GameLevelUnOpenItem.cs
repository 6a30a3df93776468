namespace Festival.Game;

/// <summary>The promise of a map to come.</summary>
public sealed class GameLevelUnOpenItem : Component;
