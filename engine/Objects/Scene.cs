namespace Festival.Engine;

/// <summary>A tree of objects that comes and goes as a whole.</summary>
public sealed class Scene(string name)
{
    public SceneObject Root { get; } = new(name, isRoot: true);
}
