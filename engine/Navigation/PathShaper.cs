using System.Numerics;

namespace Festival.Engine;

/// <summary>Makes a way that people would walk out of a row of cells: straight where it can be, round at the corners, and not the same for everybody.</summary>
internal sealed class PathShaper
{
    private const float LongStretch = 7, RoundedLength = 1.1f, ShortTurn = 0.7f;

    private readonly List<Vector3> _corners = [];
    private readonly List<Vector3> _planned = [];
    private readonly List<Vector3> _lane = [];

    public void Shape(NavGrid grid, List<int> cells, NavAgent agent)
    {
        _corners.Clear();
        _corners.Add(agent.NextPosition);
        Straighten(grid, cells);
        _corners.Add(agent.Destination);
        KeepToLane(grid, agent.Lane);
        Round(grid, agent.BeginPath());
        agent.EndPath();
    }

    /// <summary>Leaves out all cells that a straight way passes just as well.</summary>
    private void Straighten(NavGrid grid, List<int> cells)
    {
        if (cells.Count == 0)
            return;
        // Whoever stands in a blocked place first steps out of it.
        if (!grid.IsFree(_corners[0]))
            _corners.Add(grid.CenterOf(cells[0]));
        int at = 0;
        while (at < cells.Count - 1)
        {
            int next = FarthestStraight(grid, cells, at);
            at = next;
            if (at < cells.Count - 1)
                _corners.Add(grid.CenterOf(cells[at]));
        }
        _corners.Add(grid.CenterOf(cells[^1]));
        // He may stand at the very edge of his cell, and so behind a corner.
        if (grid.IsFree(_corners[0]) && float.IsInfinity(grid.CostOfLine(_corners[0], _corners[1])))
            _corners.Insert(1, grid.CenterOf(cells[0]));
    }

    private static int FarthestStraight(NavGrid grid, List<int> cells, int from)
    {
        var start = grid.CenterOf(cells[from]);
        int best = from + 1;
        float cost = 0;
        for (int i = from + 1; i < cells.Count; i++)
        {
            cost += grid.Costs[cells[i]] * Vector3.Distance(grid.CenterOf(cells[i - 1]), grid.CenterOf(cells[i])) / NavGrid.CellSize;
            // Only where the way bends is it worth a look.
            bool isBend = i == cells.Count - 1 || cells[i + 1] - cells[i] != cells[i] - cells[i - 1];
            if (!isBend)
                continue;
            if (grid.CostOfLine(start, grid.CenterOf(cells[i])) > cost * 1.06f)
                break;
            best = i;
        }
        return best;
    }

    /// <summary>Moves the way a little to the walker's right, each by his own measure: two streams pass each other, and nobody walks in single file.</summary>
    private void KeepToLane(NavGrid grid, float lane)
    {
        _planned.Clear();
        _lane.Clear();
        _planned.Add(_corners[0]);
        _lane.Add(_corners[0]);
        for (int i = 1; i < _corners.Count; i++)
        {
            var (from, to) = (_corners[i - 1], _corners[i]);
            float length = Vector3.Distance(from, to);
            if (length < 0.01f)
                continue;
            var right = new Vector3(from.Z - to.Z, 0, to.X - from.X) * (lane / length);
            int pieces = 1 + (int)(length / LongStretch);
            for (int piece = 1; piece <= pieces; piece++)
            {
                var point = Vector3.Lerp(from, to, piece / (float)pieces);
                bool isEnd = i == _corners.Count - 1 && piece == pieces;
                _lane.Add(!isEnd && grid.CostOfLine(_lane[^1], point + right) <= grid.CostOfLine(_planned[^1], point) * 1.2f ? point + right : point);
                _planned.Add(point);
            }
        }
        LeaveLane(grid);
    }

    /// <summary>Where there is no room for it: back to the way as planned.</summary>
    private void LeaveLane(NavGrid grid)
    {
        for (int i = 1; i < _lane.Count; i++)
        {
            if (!float.IsInfinity(grid.CostOfLine(_lane[i - 1], _lane[i])))
                continue;
            // What came before has to be looked at again.
            if (_lane[i] != _planned[i])
                _lane[i] = _planned[i--];
            else if (_lane[i - 1] != _planned[i - 1])
                (_lane[i - 1], i) = (_planned[i - 1], Math.Max(0, i - 2));
        }
    }

    private void Round(NavGrid grid, List<Vector3> path)
    {
        path.Add(_lane[0]);
        for (int i = 1; i < _lane.Count - 1; i++)
        {
            var (before, corner, after) = (_lane[i - 1], _lane[i], _lane[i + 1]);
            float toBefore = Vector3.Distance(before, corner), toAfter = Vector3.Distance(after, corner);
            if (toBefore < 0.01f || toAfter < 0.01f)
                continue;
            var start = Vector3.Lerp(corner, before, Math.Min(0.5f, RoundedLength / toBefore));
            var end = Vector3.Lerp(corner, after, Math.Min(0.5f, RoundedLength / toAfter));
            var middle = Vector3.Lerp(Vector3.Lerp(start, end, 0.5f), corner, 0.5f);
            bool isStraight = Vector3.Distance(middle, corner) < 0.02f;
            if (isStraight || float.IsInfinity(grid.CostOfLine(start, middle) + grid.CostOfLine(middle, end)))
            {
                path.Add(corner);
                continue;
            }
            int steps = Vector3.Distance(start, end) < ShortTurn ? 2 : 4;
            for (int step = 0; step <= steps; step++)
            {
                float share = step / (float)steps;
                path.Add(Vector3.Lerp(Vector3.Lerp(start, corner, share), Vector3.Lerp(corner, end, share), share));
            }
        }
        path.Add(_lane[^1]);
    }
}
