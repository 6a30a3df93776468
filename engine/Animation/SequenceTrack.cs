using System.Globalization;
using System.Xml.Linq;

namespace Festival.Engine;

/// <summary>What a track of a sequence changes, always seen from where the object rests.</summary>
public enum SequenceProperty
{
    /// <summary>Places are added to the rest, in canvas units or metres.</summary>
    X, Y, Z,
    /// <summary>Sizes multiply the rest.</summary>
    Scale, ScaleX, ScaleY,
    /// <summary>Degrees are added: clockwise on the canvas, around the upright axis in the world.</summary>
    Turn,
    Alpha, Grey, Fill,
    /// <summary>How far a picture has come out of its tiles.</summary>
    Mosaic,
    /// <summary>Switches its object on from 0.5.</summary>
    Active,
}

/// <summary>One property of one object on its way through a stretch of time.</summary>
/// <param name="Part">The object's name below the one that plays; null for itself.</param>
public sealed record SequenceTrack(string? Part, SequenceProperty Property, float From, float To, float Start, float Seconds, Ease Ease, float Overshoot)
{
    public float End => Start + Seconds;

    public static float RestOf(SequenceProperty property) => property switch
    {
        SequenceProperty.X or SequenceProperty.Y or SequenceProperty.Z or SequenceProperty.Turn or SequenceProperty.Grey => 0,
        _ => 1,
    };

    internal float At(float time)
    {
        float progress = Seconds > 0 ? Math.Clamp((time - Start) / Seconds, 0, 1) : time >= Start ? 1 : 0;
        return From + (To - From) * Ease.At(progress, Overshoot);
    }

    internal static SequenceTrack Read(XElement track)
    {
        var property = Enum.Parse<SequenceProperty>((string?)track.Attribute("of") ?? throw new FormatException("A track needs the attribute \"of\"."), ignoreCase: true);
        return new((string?)track.Attribute("part"), property,
            Number(track, "from", RestOf(property)), Number(track, "to", RestOf(property)), Number(track, "at", 0), Number(track, "time", 0.3f),
            ReadEase(track), Number(track, "overshoot", EaseExtensions.Overshoot));
    }

    internal static Ease ReadEase(XElement element) => Enum.Parse<Ease>((string?)element.Attribute("ease") ?? nameof(Ease.OutQuad), ignoreCase: true);

    internal static float Number(XElement element, string name, float otherwise) =>
        element.Attribute(name) is { } attribute ? float.Parse(attribute.Value, CultureInfo.InvariantCulture) : otherwise;
}
