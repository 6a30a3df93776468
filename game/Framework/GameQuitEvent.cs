namespace Festival.Game.Framework;

/// <summary>The game is about to close. What the player has begun can still be saved.</summary>
public readonly record struct GameQuitEvent;
