namespace Festival.Game.Crowd;

/// <summary>Goes home, at once or after a last look round.</summary>
public sealed class CrowdActorAi_Exit(string crowdRouteGroupId, float afterSeconds) : CrowdActorAi
{
    private bool _isOnHisWay;

    public static CrowdActorAi_Exit New(string crowdRouteGroupId, float afterSeconds = 0) => new(crowdRouteGroupId, afterSeconds);

    public override void Init()
    {
        NeedAiTickInterval = afterSeconds;
        if (afterSeconds <= 0)
            SetOut();
    }

    public override void Tick()
    {
        if (!_isOnHisWay)
            SetOut();
        else if (!Owner.IsMoving)
            Owner.Despawn();
    }

    private void SetOut()
    {
        _isOnHisWay = true;
        NeedAiTickInterval = 0.5f;
        Owner.MoveTo(new() { TargetPositionBefore = SimManager.Instance.GetRandomCrowdRoute(crowdRouteGroupId, Owner), NoNavDistance = 1, StoppingDistance = 1 });
    }
}
