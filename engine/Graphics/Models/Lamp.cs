using System.Numerics;

namespace Festival.Engine;

/// <summary>A lamp: a pool of light on the ground and a halo in the air, both only by night. A size or radius of 0 leaves one out.</summary>
public readonly record struct Lamp(Vector3 Position, Vector3 Color, float Radius, float Size)
{
    public Lamp At(Vector3 offset) => this with { Position = Position + offset };
}
