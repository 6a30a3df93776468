namespace Festival.Game.Crowd;

/// <summary>All visitors of one game, and what they share.</summary>
internal sealed class CrowdActors
{
    private const int Tries = 12;
    private const float EnoughRoom = 0.9f, LeastRoom = 0.5f;

    public readonly List<CrowdActor> All = [];
    public readonly List<CrowdActor> Moving = [];
    public readonly Stack<CrowdActor> Free = [];
    public readonly PathFinder PathFinder = new();
    public readonly WalkerSpacing Spacing = new();

    private readonly Dictionary<string, CrowdModel?> _models = [];

    /// <summary>Under which they stay from map to map.</summary>
    public SceneObject? Container;
    public int Created;

    public static CrowdActors Current => Session.Current.Get<CrowdActors>();

    /// <summary>Somewhere to stand: the first place with enough room of some that come to mind, or else the one with most.</summary>
    public Vector3 FindRoom(Func<Vector3> draw)
    {
        var best = draw();
        float mostRoom = RoomAt(best);
        for (int tries = 1; tries < Tries && mostRoom < EnoughRoom; tries++)
            if (draw() is var place && RoomAt(place) is var room && room > mostRoom)
                (best, mostRoom) = (place, room);
        return best;
    }

    /// <summary>Nobody else can step out here yet.</summary>
    public bool IsTaken(Vector3 place) => All.Exists(actor => Vector3.DistanceSquared(place, actor.ShowPosition) < LeastRoom * LeastRoom);

    /// <summary>How far away the next person is, or will stand; 0 where a lamp or a sign does.</summary>
    private float RoomAt(Vector3 place)
    {
        if (PathFinder.Grid.CellAt(place) >= 0 && !PathFinder.Grid.IsFree(place))
            return 0;
        float least = float.MaxValue;
        foreach (var actor in All)
            least = Math.Min(least, Math.Min(Vector3.DistanceSquared(place, actor.Goal), Vector3.DistanceSquared(place, actor.ShowPosition)));
        return MathF.Sqrt(least);
    }

    /// <summary>Somebody new arrives every few moments: no looking at files for each of them.</summary>
    public CrowdModel? FindModel(string address)
    {
        if (!_models.TryGetValue(address, out var model))
            _models[address] = model = Assets.Load<CrowdModel>(address);
        return model;
    }
}
