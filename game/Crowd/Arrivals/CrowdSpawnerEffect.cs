namespace Festival.Game.Crowd;

/// <summary>One wave of visitors on its way.</summary>
public abstract class CrowdSpawnerEffect(CrowdSpawner owner, int spawnCount)
{
    public CrowdSpawner Owner { get; } = owner;

    /// <summary>Those still to come.</summary>
    public int SpawnCount { get; protected set; } = spawnCount;
    public abstract bool IsDone { get; }

    public abstract void Tick(double deltaSimTime);

    /// <summary>When the map is full, this one stays at home.</summary>
    protected void SpawnOne(Vector3 position, Quaternion rotation, bool isVip = false)
    {
        SpawnCount--;
        if (CrowdActor.AllActorList.Count < SimConfig.Instance.CrowdMaxCount)
            Owner.OnSpawn(CrowdActor.Spawn(SimManager.Instance.RandomCrowdActorId(isVip), position, rotation));
    }

    /// <summary>Real seconds drawn from a range, in sim seconds.</summary>
    protected static double DrawTime(float min, float max) => SimManager.Instance.RealTimeToSimTime(GameUtility.RandomFloat(min, max));
}
