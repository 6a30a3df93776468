namespace Festival.Game.Crowd;

public enum EntranceRangeType { Box, Sphere }

/// <summary>Ground on which visitors stand about for a while.</summary>
public sealed class EntranceRange : Component
{
    public EntranceRangeType Type;

    /// <summary>To the east and to the south.</summary>
    public Vector2 BoxSize = Vector2.One;
    public float SphereRadius = 1;

    private readonly List<CrowdFlowNode_EntranceRange> _owners = [];

    public string EntranceRangeGroupId => Name;

    /// <summary>Any place in it, another one each time.</summary>
    public Vector3 Position => CrowdActors.Current.FindRoom(Draw);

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
