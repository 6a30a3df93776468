namespace Festival.Game.Crowd;

/// <summary>A walk: along a route, to a place, along another route, or only some of these.</summary>
public struct CrowdActorMoveParameter
{
    public CrowdRoute? TargetPositionBefore;
    public Vector3? TargetPosition;
    public CrowdRoute? TargetPositionAfter;

    /// <summary>Stand exactly there in the end.</summary>
    public bool AccurateEndPosition;
    public Vector3? EndForward;
    public float? MoveSpeed;
    public float? StoppingDistance;

    /// <summary>Closer than this he walks straight on, whatever the map says.</summary>
    public float? NoNavDistance;
    public ActorAnimGroup? MoveAnimGroup;
    public ActorAnimGroup? MoveEndAnimGroup;
}
