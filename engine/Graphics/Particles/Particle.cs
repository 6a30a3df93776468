using System.Numerics;

namespace Festival.Engine;

public enum ParticleShape
{
    /// <summary>A soft spot: smoke, dust, sparks of light.</summary>
    Soft,
    Disc,
    /// <summary>Confetti: a strip that flutters.</summary>
    Strip,
    Star,
    Heart,
    Note,
    /// <summary>Flutters like a strip.</summary>
    Leaf,
}

/// <summary>One particle at one moment, in the space of its emitter's object.</summary>
public readonly record struct Particle(Vector3 Position, float Size, Color32 Color, float Turn);
