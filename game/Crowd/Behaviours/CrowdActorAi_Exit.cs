namespace Festival.Game.Crowd;

/// <summary>Goes home.</summary>
public sealed class CrowdActorAi_Exit : CrowdActorAi<CrowdActorAi_Exit>
{
    private string _crowdRouteGroupId = "";

    public static CrowdActorAi_Exit New(string crowdRouteGroupId)
    {
        var ai = Take();
        ai._crowdRouteGroupId = crowdRouteGroupId;
        return ai;
    }

    public override void Init()
    {
        NeedAiTickInterval = 0.5f;
        Owner.MoveTo(new() { TargetPositionBefore = SimManager.Instance.GetRandomCrowdRoute(_crowdRouteGroupId, Owner), NoNavDistance = 1 });
    }

    public override void Tick()
    {
        if (!Owner.IsMoving)
            Owner.Despawn();
    }
}
