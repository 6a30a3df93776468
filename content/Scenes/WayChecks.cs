using System.Numerics;
using Festival.Engine;
using Festival.Game.Crowd;

namespace Festival.Content;

/// <summary>Mistakes in the ways that people walk and vehicles drive: turning back on the spot, jumping elsewhere, leading through a wall.</summary>
internal sealed class WayChecks(SceneObject scene, SceneArt art, Action<string, string> report)
{
    private const float Step = 0.3f, LargestJump = 0.5f;

    /// <summary>No bend is so tight that it turns round within as many steps.</summary>
    private const int TightestBend = 5;

    public void Run()
    {
        foreach (var route in scene.GetComponentsInChildren<CrowdRoute>(includeInactive: true))
        {
            var way = (route.GetComponent<SplineContainer>() ?? throw new InvalidOperationException($"The route {route.Object.Path} has no curve.")).CreatePath().Sample(Step);
            CheckBends(route.Name, way);
            if (way.Exists(IsBlocked))
                report(route.Name, $"This way leads through something solid at {way.Find(IsBlocked)}.");
        }
        foreach (var spawner in scene.GetComponentsInChildren<CrowdSpawner>(includeInactive: true))
        {
            // Into the bay forwards, out of it backwards, and on forwards again.
            Check(spawner.Name, spawner.ParkingSplineContainer, isTurning: true);
            Check(spawner.Name, spawner.NotParkingSplineContainer, isTurning: false);
            Check(spawner.Name, spawner.Way, isTurning: false);
        }
    }

    private void Check(string name, SplineContainer? container, bool isTurning)
    {
        if (container == null)
            return;
        List<Vector3>? before = null;
        for (int i = 0; i < container.Splines.Count; i++)
        {
            var way = container.CreatePath(i).Sample(Step);
            CheckBends(name, way);
            if (before != null && (Vector3.Distance(before[^1], way[0]) > LargestJump || Vector3.Dot(before[^1] - before[^2], way[1] - way[0]) < 0 != isTurning))
                report(name, $"Way {i + 1} does not go on where and as the one before it ends.");
            before = way;
        }
    }

    private void CheckBends(string name, List<Vector3> way)
    {
        for (int i = TightestBend + 1; i < way.Count; i++)
            if (Vector3.Dot(way[i] - way[i - 1], way[i - TightestBend] - way[i - TightestBend - 1]) < 0)
            {
                report(name, $"This way turns back at {way[i]}.");
                return;
            }
    }

    private bool IsBlocked(Vector3 place) => !WalkMask.IsFree(art.Fixed.Walk[place.X, place.Z]);
}
