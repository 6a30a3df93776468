namespace Festival.Engine;

/// <summary>A tree of objects with their components, read once and made as often as needed. Shared by all games, never changed.</summary>
public sealed class Template
{
    private readonly TemplateNode[] _nodes;
    private readonly TemplateScope _scope;

    internal Template(string name, TemplateNode[] nodes, TemplateScope scope) => (Name, _nodes, _scope) = (name, nodes, scope);

    public string Name { get; }

    /// <param name="parent">The new objects wake when it is part of a scene; without it they sleep until they are put into one.</param>
    /// <param name="withSamples">Keeps the rows that only show how a list will look.</param>
    public SceneObject Create(SceneObject? parent = null, bool withSamples = false)
    {
        var objects = new SceneObject?[_nodes.Length];
        for (int i = 0; i < _nodes.Length; i++)
        {
            var node = _nodes[i];
            if (node.IsSample && !withSamples)
            {
                i = node.End - 1;
                continue;
            }
            objects[i] = node.Create(i == 0 ? null : objects[node.Parent], _scope);
        }
        for (int i = 0; i < _nodes.Length; i++)
            if (objects[i] is { } made)
                _nodes[i].Bind(made, objects);
        if (parent != null)
            objects[0]!.SetParent(parent);
        return objects[0]!;
    }

    /// <summary>The same, returning a component of the new object.</summary>
    public T Create<T>(SceneObject? parent = null) where T : class =>
        Create(parent).GetComponent<T>() ?? throw new InvalidOperationException($"The template {Name} has no {typeof(T).Name}.");
}
