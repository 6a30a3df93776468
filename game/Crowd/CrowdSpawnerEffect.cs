namespace Festival.Game.Crowd;

/// <summary>One wave of visitors on its way.</summary>
public abstract class CrowdSpawnerEffect;
