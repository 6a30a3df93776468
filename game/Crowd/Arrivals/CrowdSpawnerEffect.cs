namespace Festival.Game.Crowd;

/// <summary>One wave of visitors on its way.</summary>
public abstract class CrowdSpawnerEffect(CrowdSpawner owner, int spawnCount)
{
    public CrowdSpawner Owner { get; } = owner;

    /// <summary>Those still to come.</summary>
    public int SpawnCount { get; protected set; } = spawnCount;
    public abstract bool IsDone { get; }

    public abstract void Tick(double deltaSimTime);

    protected void SpawnOne(Vector3 position, Quaternion rotation, bool isVip = false)
    {
        SpawnCount--;
        if (CrowdActor.Spawn(SimManager.Instance.RandomCrowdActorId(isVip), position, rotation) is { } actor)
            Owner.OnSpawn(actor);
    }

    /// <summary>Real seconds drawn from a range, in sim seconds.</summary>
    protected static double DrawTime(float min, float max) => SimManager.Instance.RealTimeToSimTime(GameUtility.RandomFloat(min, max));
}
