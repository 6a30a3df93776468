namespace Festival.Game.Crowd;

/// <summary>One wave of visitors on its way. When it is done, its source uses the object for the next one.</summary>
public abstract class CrowdSpawnerEffect(CrowdSpawner owner)
{
    /// <summary>Real seconds, at most, until whoever has got out before has gone on.</summary>
    private const float Courtesy = 3;

    public CrowdSpawner Owner { get; } = owner;

    /// <summary>Those still to come.</summary>
    public int SpawnCount { get; protected set; }
    public abstract bool IsDone { get; }

    public virtual void Begin(int spawnCount) => SpawnCount = spawnCount;
    public abstract void Tick(double deltaSimTime);

    protected void SpawnOne(Vector3 position, Quaternion rotation, bool isVip = false, List<Vector3>? firstSteps = null)
    {
        SpawnCount--;
        if (CrowdActor.Spawn(SimManager.Instance.RandomCrowdActorId(isVip), position, rotation) is { } actor)
            Owner.OnSpawn(actor, firstSteps);
    }

    /// <param name="countdown">Until the next one comes.</param>
    protected static bool HasToWait(Vector3 place, double countdown) =>
        countdown > -SimManager.Instance.RealTimeToSimTime(Courtesy) && CrowdActors.Current.IsTaken(place);

    /// <summary>Real seconds drawn from a range, in sim seconds.</summary>
    protected static double DrawTime(float min, float max) => SimManager.Instance.RealTimeToSimTime(GameUtility.RandomFloat(min, max));
}
