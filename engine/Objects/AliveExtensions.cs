using System.Diagnostics.CodeAnalysis;

namespace Festival.Engine;

public static class AliveExtensions
{
    /// <summary>True when the reference is set and what it names still exists.</summary>
    public static bool Exists([NotNullWhen(true)] this Component? component) => component is { IsAlive: true };

    public static bool Exists([NotNullWhen(true)] this SceneObject? sceneObject) => sceneObject is { IsAlive: true };
}
