using System.Collections.Concurrent;

namespace Festival.Engine;

/// <summary>A vertex and a fragment stage as source text. Compiled by the backend when first drawn with.</summary>
public sealed class ShaderProgram(string name, string vertexSource, string fragmentSource)
{
    private static readonly ConcurrentDictionary<(string Folder, string Vertex, string Fragment), ShaderProgram> Loaded = new();

    public string Name { get; } = name;
    public string VertexSource { get; } = vertexSource;
    public string FragmentSource { get; } = fragmentSource;

    /// <summary>Reads Shaders/NAME.vs and Shaders/NAME.fs of the built content.</summary>
    public static ShaderProgram Load(string name) => Load(name, name);

    public static ShaderProgram Load(string vertex, string fragment) =>
        Loaded.GetOrAdd((Session.Current.Options.ContentFolder, vertex, fragment), static key =>
        {
            string folder = Path.Combine(key.Folder, "Shaders");
            return new ShaderProgram(key.Vertex == key.Fragment ? key.Vertex : $"{key.Vertex}+{key.Fragment}",
                File.ReadAllText(Path.Combine(folder, key.Vertex + ".vs")),
                File.ReadAllText(Path.Combine(folder, key.Fragment + ".fs")));
        });
}
