using System.Numerics;

namespace Festival.Engine;

/// <summary>Meshes that stand where their object does: for those who copy, frame or touch what is seen.</summary>
public interface IMeshHolder
{
    SceneObject Object { get; }

    /// <summary>May be others at any time.</summary>
    IReadOnlyList<MeshData> Meshes { get; }

    /// <summary>Where a line first touches the box around a mesh, as a share of its way; null when it passes by all of them.</summary>
    float? Hit(Vector3 from, Vector3 to)
    {
        float? nearest = null;
        foreach (var mesh in Meshes)
            if (mesh.Bounds.Transform(Object.WorldMatrix).Hit(from, to) is { } hit && !(nearest < hit))
                nearest = hit;
        return nearest;
    }
}
