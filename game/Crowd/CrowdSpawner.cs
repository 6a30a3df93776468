namespace Festival.Game.Crowd;

/// <summary>Where visitors come from: a bus stop, the road, the helicopter pad.</summary>
public sealed class CrowdSpawner : Component
{
    /// <summary>The waves that are under way.</summary>
    public List<CrowdSpawnerEffect> EffectList { get; } = [];

    public void SpawnOneWave(int spawnCount) { }
}

/// <summary>One wave of visitors on its way.</summary>
public abstract class CrowdSpawnerEffect : Component;

/// <summary>A wave that comes by helicopter.</summary>
public sealed class CrowdSpawnerEffect_VIPSpawn : CrowdSpawnerEffect
{
    /// <summary>Off: it waits on the pad with closed doors.</summary>
    public bool AllowSpawningPeople;

    public void PlayAnimIn(Action onInAnimFinish, Action onCustomerSpawnFinish) { }

    /// <summary>Ignored unless it has landed.</summary>
    public void PlayAnimOut(Action onAnimDone) { }
}
