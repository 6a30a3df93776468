using System.Numerics;

namespace Festival.Engine;

/// <summary>How well people walk on each half unit of a map.</summary>
public sealed class NavGrid
{
    public const float CellSize = 0.5f;
    public const byte Blocked = 0;

    // Relative to each other: paths are for walking, and nobody likes to squeeze past a wall or through a standing crowd.
    private const byte Path = 10, Lawn = 16, Edge = 8, Crowd = 30;

    private readonly byte[] _costs;
    private readonly byte[] _ground;
    private readonly int[] _flood;

    /// <param name="area">From the north-west corner, in units; what lies outside is no place to walk.</param>
    /// <param name="mask">Null: everything is free.</param>
    public NavGrid(Rect area, WalkMask? mask = null)
    {
        Origin = area.Min;
        (Width, Height) = ((int)(area.Width / CellSize), (int)(area.Height / CellSize));
        _costs = new byte[Width * Height];
        _ground = new byte[Width * Height];
        _flood = new int[Width * Height];
        Read(mask ?? WalkMask.Empty);
    }

    public Vector2 Origin { get; }
    public int Width { get; }
    public int Height { get; }

    /// <summary>What a step onto each cell costs; <see cref="Blocked"/> where nobody can be.</summary>
    public ReadOnlySpan<byte> Costs => _costs;

    /// <summary>Vehicles drive here: people go round where they can.</summary>
    public void MarkCrowded(Vector3 place) => AddCost(place, Crowd);

    /// <summary>Somebody stands here at times: others go round, and would rather not brush against him either.</summary>
    public void MarkStand(Vector3 place)
    {
        for (int x = -1; x <= 1; x++)
            for (int z = -1; z <= 1; z++)
                AddCost(place + new Vector3(x, 0, z) * CellSize, x == 0 && z == 0 ? 2 * Crowd : Crowd);
    }

    /// <summary>Nobody walks here, though nothing is built. <see cref="CloseIslands"/> afterwards.</summary>
    public void Close(Vector3 place)
    {
        if (CellAt(place) is var cell and >= 0)
            _costs[cell] = Blocked;
    }

    /// <summary>Blocks what cannot be reached from the largest open space, so that there is a way between any two free cells.</summary>
    public void CloseIslands()
    {
        Array.Clear(_flood);
        int islands = 0, largest = 0, largestSize = 0;
        var open = new Stack<int>();
        for (int start = 0; start < _costs.Length; start++)
        {
            if (_costs[start] == Blocked || _flood[start] != 0)
                continue;
            int size = Flood(start, ++islands, open);
            if (size > largestSize)
                (largest, largestSize) = (islands, size);
        }
        for (int cell = 0; cell < _costs.Length; cell++)
            if (_flood[cell] != largest)
                _costs[cell] = Blocked;
    }

    /// <returns>-1 outside the grid.</returns>
    public int CellAt(Vector3 place)
    {
        int column = (int)MathF.Floor((place.X - Origin.X) / CellSize), row = (int)MathF.Floor((place.Z - Origin.Y) / CellSize);
        return (uint)column < Width && (uint)row < Height ? row * Width + column : -1;
    }

    public Vector3 CenterOf(int cell) => new(Origin.X + (cell % Width + 0.5f) * CellSize, 0, Origin.Y + (cell / Width + 0.5f) * CellSize);

    public bool IsFree(Vector3 place) => CellAt(place) is var cell and >= 0 && _costs[cell] != Blocked;

    /// <summary>The free cell closest to a place; -1 when everything is blocked.</summary>
    public int NearestFree(Vector3 place)
    {
        int column = Math.Clamp((int)MathF.Floor((place.X - Origin.X) / CellSize), 0, Width - 1);
        int row = Math.Clamp((int)MathF.Floor((place.Z - Origin.Y) / CellSize), 0, Height - 1);
        int best = -1;
        float bestDistance = float.MaxValue;
        for (int ring = 0; ring < Math.Max(Width, Height) && (ring - 1) * CellSize < bestDistance; ring++)
            for (int z = Math.Max(0, row - ring); z <= Math.Min(Height - 1, row + ring); z++)
            {
                int step = Math.Abs(z - row) == ring || ring == 0 ? 1 : 2 * ring;
                for (int x = column - ring; x <= column + ring; x += step)
                {
                    if ((uint)x >= Width || _costs[z * Width + x] == Blocked)
                        continue;
                    var center = CenterOf(z * Width + x);
                    float distance = new Vector2(center.X - place.X, center.Z - place.Z).Length();
                    if (distance < bestDistance)
                        (best, bestDistance) = (z * Width + x, distance);
                }
            }
        return best;
    }

    /// <summary>What the straight way costs; infinite when something stands in it.</summary>
    public float CostOfLine(Vector3 from, Vector3 to)
    {
        // From cell to cell. Both ways and edges are measured as shares of the whole line.
        float x = (from.X - Origin.X) / CellSize, z = (from.Z - Origin.Y) / CellSize;
        float wayX = (to.X - from.X) / CellSize, wayZ = (to.Z - from.Z) / CellSize;
        int column = (int)MathF.Floor(x), row = (int)MathF.Floor(z);
        float acrossX = 1 / MathF.Abs(wayX), acrossZ = 1 / MathF.Abs(wayZ);
        float edgeX = wayX == 0 ? 1 : (wayX > 0 ? column + 1 - x : x - column) * acrossX;
        float edgeZ = wayZ == 0 ? 1 : (wayZ > 0 ? row + 1 - z : z - row) * acrossZ;
        float at = 0, cost = 0;
        while (true)
        {
            if ((uint)column >= Width || (uint)row >= Height || _costs[row * Width + column] is var step && step == Blocked)
                return float.PositiveInfinity;
            float next = MathF.Min(edgeX, edgeZ);
            if (next >= 1)
                return (cost + step * (1 - at)) * new Vector2(wayX, wayZ).Length();
            cost += step * (next - at);
            at = next;
            if (edgeX < edgeZ)
                (column, edgeX) = (column + MathF.Sign(wayX), edgeX + acrossX);
            else
                (row, edgeZ) = (row + MathF.Sign(wayZ), edgeZ + acrossZ);
        }
    }

    private void AddCost(Vector3 place, int cost)
    {
        if (CellAt(place) is var cell and >= 0 && _costs[cell] != Blocked)
            _costs[cell] = (byte)Math.Max(_costs[cell], _ground[cell] + cost);
    }

    private void Read(WalkMask mask)
    {
        for (int row = 0; row < Height; row++)
            for (int column = 0; column < Width; column++)
                _ground[row * Width + column] = GroundOf(mask, Origin.X + column * CellSize, Origin.Y + row * CellSize);
        CloseGaps();
        for (int row = 0; row < Height; row++)
            for (int column = 0; column < Width; column++)
                _costs[row * Width + column] = (byte)(_ground[row * Width + column] is Blocked ? Blocked : _ground[row * Width + column] + (IsBesideWall(column, row) ? Edge : 0));
        CloseIslands();
    }

    /// <summary>Nobody squeezes through where he doesn't fit.</summary>
    private void CloseGaps()
    {
        var gaps = new List<int>();
        for (int row = 1; row < Height - 1; row++)
            for (int column = 1; column < Width - 1; column++)
                if (row * Width + column is var cell && ((_ground[cell - 1] | _ground[cell + 1]) == Blocked || (_ground[cell - Width] | _ground[cell + Width]) == Blocked))
                    gaps.Add(cell);
        foreach (int gap in gaps)
            _ground[gap] = Blocked;
    }

    private static byte GroundOf(WalkMask mask, float x, float z)
    {
        const float gap = 1f / WalkMask.CellsPerUnit;
        var (a, b, c, d) = (mask[x, z], mask[x + gap, z], mask[x, z + gap], mask[x + gap, z + gap]);
        if (!WalkMask.IsFree(a) || !WalkMask.IsFree(b) || !WalkMask.IsFree(c) || !WalkMask.IsFree(d))
            return Blocked;
        return IsPath(a) + IsPath(b) + IsPath(c) + IsPath(d) >= 2 ? Path : Lawn;
    }

    private static int IsPath(WalkCell cell) => (cell & (WalkCell.Path | WalkCell.Bridge)) != 0 ? 1 : 0;

    private bool IsBesideWall(int column, int row)
    {
        for (int z = Math.Max(0, row - 1); z <= Math.Min(Height - 1, row + 1); z++)
            for (int x = Math.Max(0, column - 1); x <= Math.Min(Width - 1, column + 1); x++)
                if (_ground[z * Width + x] == Blocked)
                    return true;
        return false;
    }

    private int Flood(int start, int island, Stack<int> open)
    {
        int size = 0;
        _flood[start] = island;
        open.Push(start);
        while (open.TryPop(out int cell))
        {
            size++;
            int column = cell % Width;
            if (column > 0)
                Visit(cell - 1);
            if (column < Width - 1)
                Visit(cell + 1);
            if (cell >= Width)
                Visit(cell - Width);
            if (cell < _costs.Length - Width)
                Visit(cell + Width);
        }
        return size;

        void Visit(int next)
        {
            if (_costs[next] == Blocked || _flood[next] != 0)
                return;
            _flood[next] = island;
            open.Push(next);
        }
    }
}
