namespace Festival.Engine;

/// <summary>How one part moves: turned by degrees (pitch, yaw, roll), shifted and stretched round its own origin.</summary>
public sealed record ClipTrack(ClipCurve? Turn, ClipCurve? Shift, ClipCurve? Scale);

/// <summary>One movement of figures, as a cycle. A part that a figure has not is passed over.</summary>
/// <param name="Stands">The lowest foot stays on the ground.</param>
public sealed record Clip(string Name, float Seconds, bool Stands, IReadOnlyDictionary<string, ClipTrack> Tracks);
