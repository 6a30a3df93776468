namespace Festival.Game;

/// <summary>The side of a view behind which something lies.</summary>
public enum OffScreenType { None, Left, Right, Top, Bottom }

/// <summary>Points to what lies outside of a view, from its edge.</summary>
public static class OffScreenUIIndicationUtility
{
    /// <summary>What is cut off by less than this needs no marker.</summary>
    private const float Tolerance = 50;

    /// <summary>Where a point of the map stands, seen from the middle of a widget.</summary>
    public static Vector2 GetUILocalPointOnParentRect(Vector3 worldPosition, Widget parent) =>
        App.Instance.MainCamera.WorldToCanvas(worldPosition) - parent.Bounds.Center;

    /// <summary>The place of a marker for the nearest of the points outside a rectangle; all are seen from its middle.</summary>
    /// <param name="markerSize">How far the marker keeps from the edges.</param>
    public static (Vector2 Position, OffScreenType Side) WorldTourGetClosestPointOnRect(Vector2 rectangleSize, ReadOnlySpan<Vector2> points, float markerSize)
    {
        var half = rectangleSize / 2;
        var (nearest, found, foundSide) = (float.MaxValue, Vector2.Zero, OffScreenType.None);
        foreach (var point in points)
        {
            var side = SideOf(point, half);
            if (side == OffScreenType.None || point.Length() >= nearest)
                continue;
            nearest = point.Length();
            (found, foundSide) = (Vector2.Clamp(point, new Vector2(markerSize) - half, half - new Vector2(markerSize)), side);
        }
        return (found, foundSide);
    }

    private static OffScreenType SideOf(Vector2 point, Vector2 half)
    {
        if (point.X < -half.X - Tolerance)
            return OffScreenType.Left;
        if (point.X > half.X + Tolerance)
            return OffScreenType.Right;
        if (point.Y > half.Y + Tolerance)
            return OffScreenType.Top;
        return point.Y < -half.Y - Tolerance ? OffScreenType.Bottom : OffScreenType.None;
    }
}
