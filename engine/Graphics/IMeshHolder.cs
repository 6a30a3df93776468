namespace Festival.Engine;

/// <summary>Meshes that stand where their object does: for those who copy, frame or touch what is seen.</summary>
public interface IMeshHolder
{
    SceneObject Object { get; }

    /// <summary>May be others at any time.</summary>
    IReadOnlyList<MeshData> Meshes { get; }
}
