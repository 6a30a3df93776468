using System.Numerics;

namespace Festival.Engine;

/// <summary>Plans the way of one walker and says where he would be. He himself decides whether he goes there.</summary>
public sealed class NavAgent(PathFinder finder)
{
    private readonly List<Vector3> _path = new(128);
    private int _next;

    /// <summary>Units to the right of the shortest way.</summary>
    public float Lane { get; set; }
    public Vector3 Destination { get; private set; }
    public Vector3 NextPosition { get; private set; }

    /// <summary>The way has been asked for and not been found yet.</summary>
    public bool IsPathPending { get; private set; }
    public bool HasPath => _next < _path.Count;
    public float RemainingDistance { get; private set; }

    /// <summary>The next point of the way.</summary>
    public Vector3 SteeringTarget => HasPath ? _path[_next] : NextPosition;

    internal int RequestId { get; private set; }

    public void Warp(Vector3 position)
    {
        ResetPath();
        NextPosition = position;
    }

    /// <summary>Walks on while the way is being found, unless something stands there.</summary>
    public void Drift(Vector3 step)
    {
        if (finder.Grid.IsFree(NextPosition + step))
            NextPosition += step;
    }

    public void SetDestination(Vector3 destination)
    {
        ResetPath();
        Destination = destination;
        IsPathPending = true;
        finder.Request(this);
    }

    public void ResetPath()
    {
        _path.Clear();
        _next = 0;
        RemainingDistance = 0;
        IsPathPending = false;
        RequestId++;
    }

    /// <summary>Nothing stands right beside him.</summary>
    public bool CanBeBeside(Vector3 aside) => finder.Grid.IsFree(NextPosition + aside);

    /// <summary>Nothing stands beside the next part of his way, either.</summary>
    public bool IsFreeAhead(float distance, Vector3 aside)
    {
        var from = NextPosition;
        float toLook = 0;
        for (int i = _next; i < _path.Count; i++)
        {
            float length = Vector3.Distance(from, _path[i]);
            for (; toLook < length; toLook += NavGrid.CellSize, distance -= NavGrid.CellSize)
            {
                if (distance < 0)
                    return true;
                if (!finder.Grid.IsFreeBeside(from + (_path[i] - from) * (toLook / length), aside))
                    return false;
            }
            toLook -= length;
            from = _path[i];
        }
        return finder.Grid.IsFreeBeside(from, aside);
    }

    /// <summary>Goes on along the way.</summary>
    public void Advance(float distance)
    {
        while (distance > 0 && HasPath)
        {
            float toNext = Vector3.Distance(NextPosition, _path[_next]);
            float step = Math.Min(distance, toNext);
            NextPosition = step < toNext ? NextPosition + (_path[_next] - NextPosition) * (step / toNext) : _path[_next++];
            RemainingDistance = Math.Max(0, RemainingDistance - step);
            distance -= step;
        }
    }

    internal List<Vector3> BeginPath()
    {
        _path.Clear();
        return _path;
    }

    internal void EndPath()
    {
        IsPathPending = false;
        _next = Math.Min(1, _path.Count);
        RemainingDistance = 0;
        for (int i = 1; i < _path.Count; i++)
            RemainingDistance += Vector3.Distance(_path[i - 1], _path[i]);
    }
}
