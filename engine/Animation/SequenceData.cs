using System.Xml.Linq;

namespace Festival.Engine;

/// <summary>An authored animation: tracks side by side on one line of time. Shared by all who play it.</summary>
public sealed class SequenceData
{
    public static readonly SequenceData Empty = new([]);

    public SequenceData(IEnumerable<SequenceTrack> tracks)
    {
        Tracks = [.. tracks.OrderBy(track => track.Start)];
        Duration = Tracks.Count == 0 ? 0 : Tracks.Max(track => track.End);
    }

    public IReadOnlyList<SequenceTrack> Tracks { get; }
    public float Duration { get; }

    /// <summary>
    /// Reads the tracks of a motion. A simple one says everything in its own attributes: fromY, toScale, fadeIn...
    /// </summary>
    public static SequenceData Read(XElement motion)
    {
        var tracks = motion.Elements("track").Select(SequenceTrack.Read).ToList();
        float seconds = SequenceTrack.Number(motion, "time", 0.3f);
        var ease = SequenceTrack.ReadEase(motion);
        float overshoot = SequenceTrack.Number(motion, "overshoot", EaseExtensions.Overshoot);
        foreach (var property in Enum.GetValues<SequenceProperty>())
        {
            var (from, to) = (motion.Attribute($"from{property}"), motion.Attribute($"to{property}"));
            float rest = SequenceTrack.RestOf(property);
            if (from != null || to != null)
                tracks.Add(new(null, property, (float?)from ?? rest, (float?)to ?? rest, 0, seconds, ease, overshoot));
        }
        if (motion.Attribute("fadeIn") is { } fadeIn)
            tracks.Add(new(null, SequenceProperty.Alpha, 0, 1, 0, (float)fadeIn, Ease.Linear, 0));
        if (motion.Attribute("fadeOut") is { } fadeOut)
            tracks.Add(new(null, SequenceProperty.Alpha, 1, 0, 0, (float)fadeOut, Ease.Linear, 0));
        return new(tracks);
    }
}
