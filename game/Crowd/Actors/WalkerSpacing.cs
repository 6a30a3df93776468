namespace Festival.Game.Crowd;

/// <summary>Who walks where in this frame: nobody walks inside the person ahead.</summary>
internal sealed class WalkerSpacing
{
    private const float CellSize = 1, Reach = 0.55f;
    private const int Cells = 1 << 12;

    /// <summary>Frames in which everybody looks ahead once: meanwhile nobody gets far.</summary>
    private const int Turns = 4;

    // Walkers of one cell are a chain through the list; 0 ends it.
    private readonly int[] _first = new int[Cells];
    private readonly List<(Vector2 Place, Vector2 Way, int Next)> _walkers = [default];
    private int _turn;

    public void Update(List<CrowdActor> walkers)
    {
        Array.Clear(_first);
        _walkers.RemoveRange(1, _walkers.Count - 1);
        foreach (var walker in walkers)
        {
            var place = new Vector2(walker.ShowPosition.X, walker.ShowPosition.Z);
            ref int first = ref _first[CellOf((int)MathF.Floor(place.X / CellSize), (int)MathF.Floor(place.Y / CellSize))];
            _walkers.Add((place, walker.Heading, first));
            first = _walkers.Count - 1;
        }
        _turn = (_turn + 1) % Turns;
        for (int i = _turn; i < walkers.Count; i += Turns)
            walkers[i].IsHeldUp = IsHeldUp(_walkers[i + 1].Place, _walkers[i + 1].Way);
    }

    private bool IsHeldUp(Vector2 place, Vector2 way)
    {
        int toX = (int)MathF.Floor((place.X + Reach) / CellSize), toZ = (int)MathF.Floor((place.Y + Reach) / CellSize);
        for (int x = (int)MathF.Floor((place.X - Reach) / CellSize); x <= toX; x++)
            for (int z = (int)MathF.Floor((place.Y - Reach) / CellSize); z <= toZ; z++)
                for (int i = _first[CellOf(x, z)]; i != 0; i = _walkers[i].Next)
                {
                    var toOther = _walkers[i].Place - place;
                    if (toOther.LengthSquared() < Reach * Reach && Vector2.Dot(toOther, way) > 0.02f && Vector2.Dot(_walkers[i].Way, way) > 0.5f)
                        return true;
                }
        return false;
    }

    private static int CellOf(int x, int z) => (x * 73 + z * 1021) & (Cells - 1);
}
