namespace Festival.Engine;

/// <summary>Curves on the map: where somebody walks, drives or flies.</summary>
public sealed class SplineContainer : Component
{
    public List<Spline> Splines = [];

    /// <summary>The short form for a container with a single curve.</summary>
    public Spline Points { get => Splines[0]; set => Splines = [value]; }

    /// <summary>One curve, or all of them as one way, in the world.</summary>
    public SplinePath CreatePath(int spline) => new(Splines.GetRange(spline, 1), Object.WorldMatrix);

    public SplinePath CreatePath() => new(Splines, Object.WorldMatrix);
}
