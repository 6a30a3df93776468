namespace Festival.Game.Sim;

public enum MapBoundsMode
{
    /// <summary>The middle of the picture stays inside.</summary>
    CameraCenter,
    /// <summary>All of the picture does.</summary>
    CameraEdges,
}

/// <summary>The part of the ground that may be looked at: a rectangle, or a circle when it has a radius.</summary>
public sealed class MapBounds : Component
{
    public Vector2 Min, Max;
    public Vector2 Center;
    public float Radius;
    public MapBoundsMode Mode;

    /// <summary>From 0, a wall, to 1, no hold at all.</summary>
    public float Elasticity;

    /// <summary>Where its middle lies along a direction on the ground, and how far it reaches to either side.</summary>
    public (float Middle, float Half) Along(Vector3 direction)
    {
        var flat = new Vector2(direction.X, direction.Z);
        return Radius > 0
            ? (Vector2.Dot(Center, flat), Radius)
            : (Vector2.Dot((Min + Max) / 2, flat), Vector2.Dot((Max - Min) / 2, Vector2.Abs(flat)));
    }

    public Vector3 Clamp(Vector3 point)
    {
        var flat = new Vector2(point.X, point.Z);
        if (Radius <= 0)
            flat = Vector2.Clamp(flat, Min, Max);
        else if (Vector2.Distance(flat, Center) > Radius)
            flat = Center + Vector2.Normalize(flat - Center) * Radius;
        return new(flat.X, point.Y, flat.Y);
    }
}
