namespace Festival.Game.Crowd;

// Elbows: nobody is ever inside anybody else. Walkers give way to the side, those who stand take a step and come back.
public sealed partial class CrowdActor
{
    private const float ReturnToPostSpeed = 0.7f;

    /// <summary>So near to his goal nobody is pushed off it any more.</summary>
    private const float ArrivalDistance = 0.5f;

    /// <summary>Whoever has somebody right before him gets on slowly, but he does.</summary>
    private const float LeastStep = 0.25f;

    private float _hindrance;
    private Vector3 _post;

    /// <summary>He has made room for somebody, and will go back to where he stood.</summary>
    internal bool IsOffPost { get; private set; }

    /// <summary>Off for those who sit on something, and for those who are about to arrive: the others move over.</summary>
    internal bool CanMoveOver => IsMoving ? !IsArriving : IsOffPost || Grid.IsFree(ShowPosition);

    private static NavGrid Grid => CrowdActors.Current.PathFinder.Grid;

    private bool IsArriving => _movePathIndex == _movePath.Count - 1 && Vector3.DistanceSquared(ShowPosition, _movePath[^1]) < ArrivalDistance * ArrivalDistance;

    /// <summary>Somebody needs his room.</summary>
    /// <returns>False when there is none beside him.</returns>
    internal bool MoveOver(Vector3 way) => IsMoving ? StepAside(way) : StepBack(way);

    /// <summary>Somebody is on his way out of where this one goes.</summary>
    internal bool CanWaitFor(CrowdActor other) => IsMoving && Vector2.Dot(new(other.ShowPosition.X - ShowPosition.X, other.ShowPosition.Z - ShowPosition.Z), Heading) > 0;

    /// <summary>His next step is so much shorter.</summary>
    internal void Hold(float distance) => _hindrance = Math.Max(_hindrance, distance);

    /// <summary>Only to the side: he doesn't turn back, but waits for those right before him.</summary>
    private bool StepAside(Vector3 way)
    {
        float ahead = way.X * Heading.X + way.Z * Heading.Y, length = way.Length();
        if (ahead < 0)
            Hold(-ahead);
        var right = new Vector3(-Heading.Y, 0, Heading.X);
        float aside = Vector3.Dot(way, right);
        // Of two who meet head-on both keep to the right.
        way = right * (MathF.Abs(aside) < length / 4 ? length : aside);
        if (IsOnMap(ShowPosition) && !Grid.IsFree(ShowPosition + way))
            return false;
        if (_isNavigating)
            _aside += way;
        ShowPosition += way;
        return true;
    }

    private bool StepBack(Vector3 way)
    {
        var post = IsOffPost ? _post : ShowPosition;
        // Not round a corner: he has to find back.
        if (float.IsInfinity(Grid.CostOfLine(post, ShowPosition + way)))
            return false;
        (_post, IsOffPost) = (post, true);
        ShowPosition += way;
        return true;
    }

    private void ReturnToPost(float seconds)
    {
        if (!IsOffPost)
            return;
        var way = _post - ShowPosition;
        float left = way.Length(), step = ReturnToPostSpeed * seconds;
        IsOffPost = left > step;
        ShowPosition = IsOffPost ? ShowPosition + way * (step / left) : _post;
    }

    private float Shorten(float step)
    {
        float shorter = Math.Max(step * LeastStep, step - _hindrance);
        _hindrance = 0;
        return shorter;
    }
}
