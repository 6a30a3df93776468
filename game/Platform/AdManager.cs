namespace Festival.Game.Platform;

/// <summary>Adverts that the player chooses to watch.</summary>
public sealed class AdManager : Component;
