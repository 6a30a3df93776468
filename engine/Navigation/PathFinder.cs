using System.Numerics;

namespace Festival.Engine;

/// <summary>Finds ways over a grid, one after the other and never more at once than a frame can bear.</summary>
public sealed class PathFinder
{
    /// <summary>Above 1 the search hurries towards its goal and is content with a way that is a little longer.</summary>
    private const float Eagerness = 1.25f;
    private const int CheapestStep = 10;

    /// <summary>So near, and no costlier than lawn beside a wall: no need to search.</summary>
    private const float NearDistance = 8, NearCost = 24;
    private const float Diagonal = 1.41421356f;

    private readonly Queue<NavAgent> _waiting = [];
    private readonly PriorityQueue<int, float> _open = new();
    private readonly List<int> _cells = [];
    private readonly PathShaper _shaper = new();
    private float[] _costs = [];
    private int[] _from = [];
    private int[] _search = [];
    private int _searchId;
    private NavAgent? _agent;
    private int _request;
    private int _start, _goal;

    /// <summary>Set anew whenever the map has changed: ways that are being walked stay as they are.</summary>
    public NavGrid Grid
    {
        get;
        set
        {
            field = value;
            if (_costs.Length != value.Width * value.Height)
                (_costs, _from, _search) = (new float[value.Width * value.Height], new int[value.Width * value.Height], new int[value.Width * value.Height]);
            Restart();
        }
    } = new(new Rect(0, 0, 1, 1));

    /// <summary>Whoever can walk straight on does so at once, the others wait their turn.</summary>
    internal void Request(NavAgent agent)
    {
        float length = Vector3.Distance(agent.NextPosition, agent.Destination);
        if (length > NearDistance || Grid.CostOfLine(agent.NextPosition, agent.Destination) > length / NavGrid.CellSize * NearCost)
        {
            _waiting.Enqueue(agent);
            return;
        }
        _cells.Clear();
        _shaper.Shape(Grid, _cells, agent);
    }

    /// <summary>Goes on searching.</summary>
    /// <param name="budget">Cells to look at.</param>
    public void Step(int budget)
    {
        while (budget > 0)
        {
            if (_agent == null && !BeginNext())
                return;
            if (_agent!.RequestId != _request)
            {
                _agent = null;
                continue;
            }
            budget = Search(budget);
        }
    }

    private bool BeginNext()
    {
        while (_waiting.TryDequeue(out var agent))
        {
            if (!agent.IsPathPending)
                continue;
            (_agent, _request) = (agent, agent.RequestId);
            Begin();
            return true;
        }
        return false;
    }

    private void Restart()
    {
        if (_agent != null)
            Begin();
    }

    private void Begin()
    {
        _start = Grid.NearestFree(_agent!.NextPosition);
        _goal = Grid.NearestFree(_agent.Destination);
        _open.Clear();
        _searchId++;
        if (_start >= 0)
            Reach(_start, -1, 0);
    }

    private int Search(int budget)
    {
        while (_open.TryDequeue(out int cell, out float estimate))
        {
            if (cell == _goal)
            {
                Finish();
                return budget - 1;
            }
            // A cheaper way here has been found since this entry was made.
            if (estimate > _costs[cell] + Estimate(cell) + 0.01f)
                continue;
            Expand(cell);
            if (--budget == 0)
                return 0;
        }
        // Nothing but blocked ground: straight on is better than standing for ever.
        _cells.Clear();
        _shaper.Shape(Grid, _cells, _agent!);
        _agent = null;
        return budget - 1;
    }

    private void Expand(int cell)
    {
        int width = Grid.Width, column = cell % width, row = cell / width;
        bool west = column > 0 && Try(cell, cell - 1, 1), east = column < width - 1 && Try(cell, cell + 1, 1);
        bool north = row > 0 && Try(cell, cell - width, 1), south = row < Grid.Height - 1 && Try(cell, cell + width, 1);
        // Never across the corner of a wall.
        if (north && west)
            Try(cell, cell - width - 1, Diagonal);
        if (north && east)
            Try(cell, cell - width + 1, Diagonal);
        if (south && west)
            Try(cell, cell + width - 1, Diagonal);
        if (south && east)
            Try(cell, cell + width + 1, Diagonal);
    }

    /// <returns>False when the cell is blocked.</returns>
    private bool Try(int from, int cell, float length)
    {
        byte step = Grid.Costs[cell];
        if (step == NavGrid.Blocked)
            return false;
        float cost = _costs[from] + step * length;
        if (_search[cell] != _searchId || cost < _costs[cell])
            Reach(cell, from, cost);
        return true;
    }

    private void Reach(int cell, int from, float cost)
    {
        (_search[cell], _from[cell], _costs[cell]) = (_searchId, from, cost);
        _open.Enqueue(cell, cost + Estimate(cell));
    }

    private float Estimate(int cell)
    {
        int width = Grid.Width, x = Math.Abs(cell % width - _goal % width), z = Math.Abs(cell / width - _goal / width);
        return (Math.Max(x, z) + (Diagonal - 1) * Math.Min(x, z)) * CheapestStep * Eagerness;
    }

    private void Finish()
    {
        _cells.Clear();
        for (int cell = _goal; cell >= 0; cell = _from[cell])
            _cells.Add(cell);
        _cells.Reverse();
        _shaper.Shape(Grid, _cells, _agent!);
        _agent = null;
    }
}
