namespace Festival.Game.Crowd;

/// <summary>A place where one visitor does something, or waits for it.</summary>
public sealed class InteractionPoint : InteractionPointSettings
{
    /// <summary>Degrees by which people who look the same way differ.</summary>
    private const float Sway = 22;

    private readonly List<(SceneObject Seat, Vector3 Offset, Quaternion Rotation)> _seats = [];
    private int _seat = -1;
    private RideSeats? _ride;
    private int _rideSeat;

    public InteractionPointOwner Owner { get; private set; } = null!;
    public InteractionPointContext Context { get; private set; } = null!;

    /// <summary>Somebody is here or on his way.</summary>
    public CrowdActorAi_Interaction? OccupiedActorAi { get; private set; }
    public bool IsOccupied => OccupiedActorAi != null;

    /// <summary>He has arrived.</summary>
    public bool IsUsing { get; private set; }

    /// <summary>The map's art has come to stand here.</summary>
    public bool IsCovered { get; internal set; }

    /// <summary>Something that a show has brought along stands here.</summary>
    public bool IsTaken { get; internal set; }

    /// <summary>Its owner has grown far enough to have it.</summary>
    public bool IsThere => IsActiveAndEnabled && (FromLevel == 0 || Owner is not Upgradable owner || owner.Level >= FromLevel);

    /// <summary>Can be given to a visitor, if nobody has it.</summary>
    public bool IsOpen => IsThere && !IsCovered && !IsTaken;

    /// <summary>Where to stand: a new spot each time, unless there is only one.</summary>
    public Vector3 Position
    {
        get
        {
            var place = Object.Position;
            if (IsExactPosition)
                return place;
            var spot = place + new Vector3(GameUtility.RandomFloat(-0.5f, 0.5f) * RandomPositionBoxSize.X, 0, GameUtility.RandomFloat(-0.5f, 0.5f) * RandomPositionBoxSize.Y);
            return CrowdActors.Current.PathFinder.Grid.IsFree(spot) ? spot : place;
        }
    }

    public Vector3? Forward
    {
        get
        {
            var ahead = Object.Forward;
            if (IsExactPosition)
                return ahead;
            var (angle, range) = IsRandomRotation ? (0, RandomRotationRange) : (MathF.Atan2(ahead.X, ahead.Z), new Vector2(-Sway, Sway));
            var (sin, cos) = MathF.SinCos(angle + float.DegreesToRadians(GameUtility.RandomFloat(range.X, range.Y)));
            return new Vector3(sin, 0, cos);
        }
    }

    /// <summary>People get on or in here, and so out of sight of where they came from: nobody has to tread on the very spot.</summary>
    public bool IsEntrance => Type == InteractionPointType.Fixed && (_ride != null || HideOnInteraction);

    public bool NeedShowInteractionProgressUI => ShowInteractionProgressUI && Type == InteractionPointType.Fixed;
    public bool AllowInteractionAccelerate => AllowClickToSpeedUpInteraction && Type == InteractionPointType.Fixed;
    public float InteractionTime => Type == InteractionPointType.Fixed ? Math.Max(0, Owner.GetInteractionTime() - Owner.GetReduceInteractionTime()) : 0;

    public ActorAnimGroup? RandomAnimGroup =>
        SimConfig.FindActorAnimGroup(AnimGroupList.Count == 0 ? SimConfig.Instance.CrowdActorMoveEndAnimGroup : AnimGroupList.RandomElement());

    public void Init(InteractionPointOwner owner)
    {
        (Owner, Context) = (owner, owner.GetInteractionPointContext());
        (OccupiedActorAi, IsUsing) = (null, false);
        if (_ride == null && (_ride = Object.GetComponentInParent<RideSeats>()) != null && Type == InteractionPointType.Fixed)
            _rideSeat = _ride.TakeSeat();
        _seats.Clear();
        foreach (var seat in KeepRelativePositionTargetList)
        {
            var toSeat = Quaternion.Inverse(seat.Rotation);
            _seats.Add((seat, seat.InverseTransformPoint(Object.Position), toSeat * Object.Rotation));
        }
    }

    public void Occupy(CrowdActorAi_Interaction ai) => (OccupiedActorAi, IsUsing) = (ai, false);

    public void StartUse()
    {
        IsUsing = true;
        if (HideOnInteraction && Type == InteractionPointType.Fixed)
            OccupiedActorAi!.Owner.SetCurrentModelVisible(false);
    }

    public void Release(CrowdActorAi_Interaction ai)
    {
        if (ai != OccupiedActorAi)
            return;
        if (Type == InteractionPointType.Fixed)
            ai.Owner.SetCurrentModelVisible(true);
        (OccupiedActorAi, IsUsing) = (null, false);
        Context.OnFree(this);
    }

    /// <summary>Takes the visitor along with the seat that he sits on.</summary>
    public void SetRelativePosition(CrowdActor actor)
    {
        if (_ride != null && Type == InteractionPointType.Fixed && Owner is Upgradable { Level: var level })
        {
            var seat = _ride.PlaceOf(_rideSeat, level);
            actor.SetCurrentModelVisible(seat != null);
            if (seat is { } place)
                (actor.ShowPosition, actor.ShowRotation) = (place.Translation, Quaternion.CreateFromRotationMatrix(place));
            return;
        }
        if (_seats.Count == 0)
            return;
        if ((_seat < 0 || !_seats[_seat].Seat.IsActive) && _seats.FindIndex(static seat => seat.Seat.IsActive) is var active and >= 0)
            _seat = active;
        if (_seat < 0)
            return;
        var (target, offset, rotation) = _seats[_seat];
        actor.ShowPosition = target.TransformPoint(offset);
        actor.ShowRotation = target.Rotation * rotation;
    }
}
