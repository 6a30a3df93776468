namespace Festival.Game.Crowd;

/// <summary>Walks to some open ground and stands there for a moment.</summary>
public sealed class CrowdActorAi_EntranceRange : CrowdActorAi<CrowdActorAi_EntranceRange>
{
    private EntranceRange? _target;
    private bool _isEnterRangeEnd;
    private float _waitTime;

    public override bool IsSuccess => !Owner.IsMoving && _waitTime <= 0;

    public static CrowdActorAi_EntranceRange New(EntranceRange entranceRange, bool isEnterRangeEnd, float waitTime)
    {
        var ai = Take();
        (ai._target, ai._isEnterRangeEnd, ai._waitTime) = (entranceRange, isEnterRangeEnd, waitTime);
        return ai;
    }

    public override void Init()
    {
        NeedAiTickInterval = 0.3f;
        Owner.MoveTo(new() { TargetPosition = _target!.Position });
    }

    public override void Tick()
    {
        if (!Owner.IsMoving)
        {
            NeedAiTickInterval = 0;
            _waitTime -= SimManager.Instance.InteractionTimeDelta;
        }
        else if (_isEnterRangeEnd && _target!.IsIn(Owner.ShowPosition))
        {
            Owner.StopMove();
        }
    }

    public override void Stop()
    {
        _target = null;
        Owner.StopMove();
        base.Stop();
    }
}
