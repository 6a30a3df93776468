using System.Runtime.InteropServices;

namespace Festival.Game.Crowd;

/// <summary>Who walks where: nobody walks inside the person ahead or beside him.</summary>
internal sealed class WalkerSpacing
{
    private const float CellSize = 1;

    /// <summary>People follow each other more closely than they walk side by side: hats are wide.</summary>
    private const float RoomAhead = 0.55f, RoomAside = 0.9f, RoomToStander = 0.7f;
    private const float Haste = 0.25f;
    private const int Cells = 1 << 12;

    /// <summary>Frames from one look to the next: meanwhile nobody gets far.</summary>
    private const int Interval = 4;

    // Those in one cell are a chain through the list; 0 ends it. Who stands has no way.
    private readonly int[] _first = new int[Cells];
    private readonly List<(Vector2 Place, Vector2 Way, int Next)> _people = [default];
    private int _frame;

    public void Update(List<CrowdActor> crowd)
    {
        _frame = (_frame + 1) % Interval;
        if (_frame != 0)
            return;
        Array.Clear(_first);
        _people.RemoveRange(1, _people.Count - 1);
        foreach (var actor in crowd)
        {
            var place = new Vector2(actor.ShowPosition.X, actor.ShowPosition.Z);
            ref int first = ref _first[CellOf((int)MathF.Floor(place.X / CellSize), (int)MathF.Floor(place.Y / CellSize))];
            _people.Add((place, actor.IsMoving ? actor.Heading : default, first));
            first = _people.Count - 1;
        }
        var all = CollectionsMarshal.AsSpan(_people);
        for (int i = 0; i < crowd.Count; i++)
            if (crowd[i].IsMoving)
                LookRound(crowd[i], i + 1, all);
    }

    private void LookRound(CrowdActor walker, int self, ReadOnlySpan<(Vector2 Place, Vector2 Way, int Next)> people)
    {
        var (place, way, _) = people[self];
        bool isHeldUp = false;
        float aside = 0;
        int toX = (int)MathF.Floor((place.X + RoomAside) / CellSize), toZ = (int)MathF.Floor((place.Y + RoomAside) / CellSize);
        for (int x = (int)MathF.Floor((place.X - RoomAside) / CellSize); x <= toX; x++)
            for (int z = (int)MathF.Floor((place.Y - RoomAside) / CellSize); z <= toZ; z++)
                for (int i = _first[CellOf(x, z)]; i != 0; i = people[i].Next)
                {
                    var toOther = people[i].Place - place;
                    float square = toOther.LengthSquared();
                    float room = people[i].Way == default ? RoomToStander : RoomAside;
                    if (square >= room * room || i == self)
                        continue;
                    isHeldUp |= square < RoomAhead * RoomAhead && Vector2.Dot(toOther, way) > 0.02f && Vector2.Dot(people[i].Way, way) > 0.5f;
                    float toRight = toOther.Y * way.X - toOther.X * way.Y;
                    // Of two right behind each other, the one who set out later gives way to the left.
                    bool isOnRight = MathF.Abs(toRight) > 0.01f ? toRight > 0 : i < self;
                    aside += (isOnRight ? -1 : 1) * (1 - MathF.Sqrt(square) / room);
                }
        walker.IsHeldUp = isHeldUp;
        // Somebody between two others doesn't tremble from one to the other.
        walker.SideStep = aside == 0 ? 0 : float.Lerp(walker.SideStep, Math.Clamp(aside, -1, 1), Haste);
        walker.LookAhead();
    }

    private static int CellOf(int x, int z) => (x * 73 + z * 1021) & (Cells - 1);
}
