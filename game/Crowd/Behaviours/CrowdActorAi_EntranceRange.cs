namespace Festival.Game.Crowd;

/// <summary>Walks to some open ground and stands there for a moment.</summary>
public sealed class CrowdActorAi_EntranceRange(EntranceRange target, bool isEnterRangeEnd, float waitTime) : CrowdActorAi<CrowdActorAi_EntranceRange>
{
    private float _waitTime = waitTime;

    public override bool IsSuccess => !Owner.IsMoving && _waitTime <= 0;

    public static CrowdActorAi_EntranceRange New(EntranceRange entranceRange, bool isEnterRangeEnd, float waitTime) => new(entranceRange, isEnterRangeEnd, waitTime);

    public override void Init()
    {
        NeedAiTickInterval = 0.3f;
        Owner.MoveTo(new() { TargetPosition = target.Position });
    }

    public override void Tick()
    {
        if (!Owner.IsMoving)
        {
            NeedAiTickInterval = 0;
            _waitTime -= SimManager.Instance.InteractionTimeDelta;
        }
        else if (isEnterRangeEnd && target.IsIn(Owner.ShowPosition))
        {
            Owner.StopMove();
        }
    }

    public override void Stop()
    {
        Owner.StopMove();
        base.Stop();
    }
}
