using System.Numerics;
using Festival.Engine;
using Festival.Game.Crowd;
using Festival.Game.Sim;

namespace Festival.Testing;

/// <summary>Watches the visitors of the open map: who stands inside somebody else or inside a thing, and for how long.</summary>
public sealed class CrowdWatch
{
    /// <summary>Shoulders that brush against each other are further apart.</summary>
    private const float Inside = 0.35f;

    /// <summary>Brushing against a corner is no harm.</summary>
    private const float Touch = 0.1f;

    private readonly SceneArtRenderer _art = SimManager.Instance.FindOnMap<SceneArtRenderer>().Find(static art => art.View != null)!;

    // Who sits down on something steps onto it, and shares it.
    private readonly List<Vector3> _seats = [.. SimManager.Instance.FindOnMap<InteractionPoint>().Where(static place => place.AnimGroupList.Contains("sit")).Select(static place => place.Object.Position)];
    private readonly Dictionary<(int X, int Z), List<CrowdActor>> _cells = [];
    private readonly Dictionary<(CrowdActor, CrowdActor), (double Seconds, int Look)> _pairs = [];
    private readonly Dictionary<CrowdActor, (double Seconds, int Look)> _inThings = [];
    private int _look = 1;

    /// <summary>Pairs that were inside each other at some time, if only for a moment.</summary>
    public int Meetings { get; private set; }

    /// <summary>The longest time that two have been inside each other, and where.</summary>
    public (double Seconds, Vector3 Place) Longest { get; private set; }

    /// <summary>The longest time that somebody has been inside a thing, and where.</summary>
    public (double Seconds, Vector3 Place) LongestInThing { get; private set; }

    /// <param name="seconds">Since the last look.</param>
    public void Look(double seconds)
    {
        _look++;
        foreach (var cell in _cells.Values)
            cell.Clear();
        foreach (var visitor in CrowdActor.AllActorList)
        {
            var feet = visitor.ShowPosition;
            if (!visitor.IsModelVisible || visitor.IsAloft || _seats.Exists(seat => Vector3.DistanceSquared(seat, feet) < 1))
                continue;
            if (feet.Y == 0 && IsInThing(feet) && Add(_inThings, visitor, seconds) is var inThing && inThing > LongestInThing.Seconds)
                LongestInThing = (inThing, feet);
            var (x, z) = ((int)MathF.Floor(feet.X), (int)MathF.Floor(feet.Z));
            for (int column = x - 1; column <= x + 1; column++)
                for (int row = z - 1; row <= z + 1; row++)
                    foreach (var other in _cells.GetValueOrDefault((column, row)) ?? [])
                        if (Vector3.DistanceSquared(other.ShowPosition, feet) < Inside * Inside)
                            Note(other, visitor, seconds);
            if (!_cells.TryGetValue((x, z), out var cell))
                _cells[(x, z)] = cell = [];
            cell.Add(visitor);
        }
    }

    private void Note(CrowdActor one, CrowdActor other, double seconds)
    {
        // Everybody keeps his place in the list of all, so they come in the same order again.
        double together = Add(_pairs, (one, other), seconds);
        if (together == 0)
            Meetings++;
        if (together > Longest.Seconds)
            Longest = (together, one.ShowPosition);
    }

    /// <returns>For how long this has been so without a break; 0 at first sight.</returns>
    private double Add<T>(Dictionary<T, (double Seconds, int Look)> known, T what, double seconds) where T : notnull
    {
        var (before, look) = known.GetValueOrDefault(what);
        double now = look == _look - 1 ? before + seconds : 0;
        known[what] = (now, _look);
        return now;
    }

    private bool IsInThing(Vector3 feet)
    {
        return IsTaken(0, 0) && IsTaken(-Touch, 0) && IsTaken(Touch, 0) && IsTaken(0, -Touch) && IsTaken(0, Touch);

        bool IsTaken(float x, float z) => !WalkMask.IsFree(_art.View!.Walk[feet.X + x, feet.Z + z]);
    }
}
