using System.Numerics;

namespace Festival.Engine;

/// <summary>A faint cone of light in the night air.</summary>
public readonly record struct LightBeam(Vector3 From, Vector3 To, Vector3 Color, float FromRadius, float ToRadius)
{
    public LightBeam At(Vector3 offset) => this with { From = From + offset, To = To + offset };
}
