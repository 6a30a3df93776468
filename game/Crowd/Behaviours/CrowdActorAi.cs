namespace Festival.Game.Crowd;

/// <summary>What a visitor is about. He has one of these at a time.</summary>
public abstract class CrowdActorAi
{
    public CrowdActor Owner { get; set; } = null!;

    /// <summary>Real seconds between two calls of <see cref="Tick"/>.</summary>
    public float NeedAiTickInterval { get; protected set; }

    /// <summary>He is done and can be given something new.</summary>
    public virtual bool IsSuccess => false;

    public virtual void Init() { }
    public virtual void Tick() { }

    /// <summary>Ends it, for good.</summary>
    public virtual void Stop() { }
}

/// <summary>A behaviour that a step of the flow graph keeps in a list for as long as it lasts.</summary>
public abstract class CrowdActorAi<T> : CrowdActorAi where T : CrowdActorAi<T>
{
    private List<T>? _list;

    public void JoinList(List<T> list) => (_list = list).Add((T)this);

    public void LeaveList()
    {
        _list?.Remove((T)this);
        _list = null;
    }

    public override void Stop() => LeaveList();
}
