namespace Festival.Game.Crowd;

/// <summary>Goes home.</summary>
public sealed class CrowdActorAi_Exit(string crowdRouteGroupId) : CrowdActorAi
{
    public static CrowdActorAi_Exit New(string crowdRouteGroupId) => new(crowdRouteGroupId);

    public override void Init()
    {
        NeedAiTickInterval = 0.5f;
        Owner.MoveTo(new() { TargetPositionBefore = SimManager.Instance.GetRandomCrowdRoute(crowdRouteGroupId, Owner), NoNavDistance = 1 });
    }

    public override void Tick()
    {
        if (!Owner.IsMoving)
            Owner.Despawn();
    }
}
