namespace Festival.Game.Crowd;

public enum EntranceRangeType { Box, Sphere }

/// <summary>Ground on which visitors stand about for a while.</summary>
public sealed class EntranceRange : Component
{
    public EntranceRangeType Type;

    /// <summary>To the east and to the south.</summary>
    public Vector2 BoxSize = Vector2.One;
    public float SphereRadius = 1;

    private const int Tries = 8;

    private readonly List<CrowdFlowNode_EntranceRange> _owners = [];

    public string EntranceRangeGroupId => Name;

    /// <summary>Any place in it, another one each time: where there is most room of those that come to mind.</summary>
    public Vector3 Position
    {
        get
        {
            var best = Draw();
            float mostRoom = RoomAt(best);
            for (int tries = 1; tries < Tries; tries++)
                if (Draw() is var place && RoomAt(place) is var room && room > mostRoom)
                    (best, mostRoom) = (place, room);
            return best;
        }
    }

    public bool IsIn(Vector3 position)
    {
        var offset = position - Object.Position;
        return Type == EntranceRangeType.Box
            ? MathF.Abs(offset.X) <= BoxSize.X / 2 && MathF.Abs(offset.Z) <= BoxSize.Y / 2
            : offset.Length() <= SphereRadius;
    }

    public void AddOwner(CrowdFlowNode_EntranceRange owner)
    {
        _owners.Add(owner);
        if (IsActiveAndEnabled)
            owner.EnabledRanges.Add(this);
    }

    /// <summary>How far away the next person stands, or will; 0 where a lamp or a sign does.</summary>
    private float RoomAt(Vector3 place)
    {
        if (!CrowdActors.Current.PathFinder.Grid.IsFree(place))
            return 0;
        float room = float.MaxValue;
        foreach (var owner in _owners)
            foreach (var other in owner.EntranceRangeAiList)
                room = Math.Min(room, Vector3.Distance(place, other.Spot));
        return room;
    }

    private Vector3 Draw()
    {
        if (Type == EntranceRangeType.Box)
            return Object.Position + new Vector3(GameUtility.RandomFloat(-0.5f, 0.5f) * BoxSize.X, 0, GameUtility.RandomFloat(-0.5f, 0.5f) * BoxSize.Y);
        float radius = GameUtility.RandomFloat(0, SphereRadius);
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(Session.Current.Random.Next(360)));
        return Object.Position + new Vector3(radius * cos, 0, radius * sin);
    }

    protected override void OnEnable()
    {
        foreach (var owner in _owners)
            owner.EnabledRanges.Add(this);
    }

    protected override void OnDisable()
    {
        if (GameUtility.IsApplicationQuit)
            return;
        foreach (var owner in _owners)
            owner.EnabledRanges.Remove(this);
    }
}
