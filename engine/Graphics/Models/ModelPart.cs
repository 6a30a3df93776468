using System.Numerics;

namespace Festival.Engine;

/// <summary>A piece that moves as a whole. Its mesh lies in the model's own space, as at rest.</summary>
/// <param name="Parent">The part that it follows; -1: the model itself.</param>
/// <param name="Frame">Where its origin and axes lie at rest.</param>
/// <param name="Lag">Seconds by which it turns later than its parent.</param>
/// <param name="Soles">The lowest points of a foot: a standing figure rests on them.</param>
public sealed record ModelPart(string Name, int Parent, Matrix4x4 Frame, float Lag, MeshData[] Meshes, Vector3[] Soles);
