namespace Festival.Game.Crowd;

/// <summary>A wave that comes by helicopter.</summary>
public sealed class CrowdSpawnerEffect_VIPSpawn : CrowdSpawnerEffect
{
    /// <summary>Off: it waits on the pad with closed doors.</summary>
    public bool AllowSpawningPeople;

    public void PlayAnimIn(Action onInAnimFinish, Action onCustomerSpawnFinish) { }

    /// <summary>Ignored unless it has landed.</summary>
    public void PlayAnimOut(Action onAnimDone) { }
}
