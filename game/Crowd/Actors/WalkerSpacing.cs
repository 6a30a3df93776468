using System.Runtime.InteropServices;

namespace Festival.Game.Crowd;

/// <summary>Who walks where: nobody walks inside the person ahead or beside him.</summary>
internal sealed class WalkerSpacing
{
    private const float CellSize = 1;

    /// <summary>People follow each other more closely than they walk side by side: hats are wide.</summary>
    private const float RoomAhead = 0.55f, RoomAside = 0.9f;
    private const float Haste = 0.25f;
    private const int Cells = 1 << 12;

    /// <summary>Frames from one look to the next: meanwhile nobody gets far.</summary>
    private const int Interval = 4;

    // Walkers of one cell are a chain through the list; 0 ends it.
    private readonly int[] _first = new int[Cells];
    private readonly List<(Vector2 Place, Vector2 Way, int Next)> _walkers = [default];
    private int _frame;

    public void Update(List<CrowdActor> walkers)
    {
        _frame = (_frame + 1) % Interval;
        if (_frame != 0)
            return;
        Array.Clear(_first);
        _walkers.RemoveRange(1, _walkers.Count - 1);
        foreach (var walker in walkers)
        {
            var place = new Vector2(walker.ShowPosition.X, walker.ShowPosition.Z);
            ref int first = ref _first[CellOf((int)MathF.Floor(place.X / CellSize), (int)MathF.Floor(place.Y / CellSize))];
            _walkers.Add((place, walker.Heading, first));
            first = _walkers.Count - 1;
        }
        var all = CollectionsMarshal.AsSpan(_walkers);
        for (int i = 0; i < walkers.Count; i++)
            LookRound(walkers[i], i + 1, all);
    }

    private void LookRound(CrowdActor walker, int self, ReadOnlySpan<(Vector2 Place, Vector2 Way, int Next)> walkers)
    {
        var (place, way, _) = walkers[self];
        bool isHeldUp = false;
        float aside = 0;
        int toX = (int)MathF.Floor((place.X + RoomAside) / CellSize), toZ = (int)MathF.Floor((place.Y + RoomAside) / CellSize);
        for (int x = (int)MathF.Floor((place.X - RoomAside) / CellSize); x <= toX; x++)
            for (int z = (int)MathF.Floor((place.Y - RoomAside) / CellSize); z <= toZ; z++)
                for (int i = _first[CellOf(x, z)]; i != 0; i = walkers[i].Next)
                {
                    var toOther = walkers[i].Place - place;
                    float square = toOther.LengthSquared();
                    if (square >= RoomAside * RoomAside || i == self)
                        continue;
                    isHeldUp |= square < RoomAhead * RoomAhead && Vector2.Dot(toOther, way) > 0.02f && Vector2.Dot(walkers[i].Way, way) > 0.5f;
                    float toRight = toOther.Y * way.X - toOther.X * way.Y;
                    // Of two right behind each other, the one who set out later gives way to the left.
                    bool isOnRight = MathF.Abs(toRight) > 0.01f ? toRight > 0 : i < self;
                    aside += (isOnRight ? -1 : 1) * (1 - MathF.Sqrt(square) / RoomAside);
                }
        walker.IsHeldUp = isHeldUp;
        // Somebody between two others doesn't tremble from one to the other.
        walker.SideStep = aside == 0 ? 0 : float.Lerp(walker.SideStep, Math.Clamp(aside, -1, 1), Haste);
        walker.LookAhead();
    }

    private static int CellOf(int x, int z) => (x * 73 + z * 1021) & (Cells - 1);
}
