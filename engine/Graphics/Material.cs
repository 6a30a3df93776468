namespace Festival.Engine;

public enum BlendMode
{
    /// <summary>Replaces what lies below, alpha included.</summary>
    None,
    Alpha,
    /// <summary>For colours that are already multiplied by their alpha: the interface and render textures.</summary>
    Premultiplied,
    /// <summary>Adds light: halos and beams.</summary>
    Additive,
}

/// <summary>How a mesh is drawn: a shader with its values and textures, and what happens to the pixels below.</summary>
public sealed class Material(ShaderProgram shader)
{
    public ShaderProgram Shader { get; } = shader;
    public ShaderValues Values { get; } = new();
    public BlendMode Blend { get; init; } = BlendMode.None;
    public bool TestsDepth { get; init; } = true;
    public bool WritesDepth { get; init; } = true;
    public bool HidesBackFaces { get; init; } = true;
}
