namespace Festival.Game.Crowd;

/// <summary>People who come on foot, one after the other.</summary>
public sealed class CrowdSpawnerEffect_IntervalSpawn(CrowdSpawner owner) : CrowdSpawnerEffect(owner)
{
    private double _spawnCountdown;

    public override bool IsDone => SpawnCount < 1;

    public override void Begin(int spawnCount)
    {
        base.Begin(spawnCount);
        ResetSpawnCountdown();
    }

    public override void Tick(double deltaSimTime)
    {
        _spawnCountdown -= deltaSimTime;
        if (_spawnCountdown > 0)
            return;
        var place = Owner.FindRoomToArrive();
        if (HasToWait(place, _spawnCountdown))
            return;
        ResetSpawnCountdown();
        SpawnOne(place, Owner.Object.Rotation);
    }

    private void ResetSpawnCountdown() => _spawnCountdown = DrawTime(Owner.IntervalRange.X, Owner.IntervalRange.Y);
}
