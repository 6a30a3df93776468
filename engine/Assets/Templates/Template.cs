using System.Numerics;

namespace Festival.Engine;

/// <summary>A tree of objects with their components, read once and made as often as needed. Shared by all games, never changed.</summary>
public sealed class Template
{
    private readonly TemplateNode[] _nodes;
    private readonly TemplateScope _scope;

    internal Template(string name, TemplateNode[] nodes, TemplateScope scope) => (Name, _nodes, _scope) = (name, nodes, scope);

    public string Name { get; }

    /// <summary>False when its file has changed since: debug builds then make open pages anew.</summary>
    public bool IsCurrent => _scope.Library.Find(Name) is not { } now || now == this;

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

/// <summary>Takes the names that its template knows, to make more of them.</summary>
internal interface ITemplateScoped
{
    TemplateScope? Scope { set; }
}

internal sealed class TemplateNode
{
    public required string Name { get; init; }
    public required int Parent { get; init; }

    /// <summary>The index behind its last descendant.</summary>
    public int End { get; set; }

    public bool IsHidden { get; set; }

    /// <summary>Stands in a list to show how it will look.</summary>
    public bool IsSample { get; init; }

    public Vector3? Place { get; set; }
    public Vector3? Scale { get; set; }
    public Quaternion? Turn { get; set; }
    public List<TemplateComponent> Components { get; } = [];

    public SceneObject Create(SceneObject? parent, TemplateScope scope)
    {
        var made = new SceneObject(Name);
        if (IsHidden)
            made.SetActive(false);
        if (Place is { } place)
            made.LocalPosition = place;
        if (Scale is { } scale)
            made.LocalScale = scale;
        if (Turn is { } turn)
            made.LocalRotation = turn;
        foreach (var component in Components)
            component.AddTo(made, scope);
        if (parent != null)
            made.SetParent(parent);
        return made;
    }

    public void Bind(SceneObject made, SceneObject?[] objects)
    {
        for (int i = 0; i < Components.Count; i++)
            Components[i].Bind(made.Components[i], objects);
    }
}

/// <summary>A component with the values that its template gives it.</summary>
internal sealed class TemplateComponent(Type type)
{
    private readonly List<(TemplateMember Member, object? Value)> _values = [];
    private readonly List<(TemplateMember Member, Func<object?> Make)> _made = [];
    private readonly List<(TemplateMember Member, TemplateReference[] Targets)> _bindings = [];

    public Type Type { get; } = type;

    /// <summary>A name of its own by which fields find it, besides its object's.</summary>
    public string? Name { get; set; }

    public void Add(TemplateMember member, object? value) => _values.Add((member, value));
    public void Add(TemplateMember member, Func<object?> make) => _made.Add((member, make));
    public void Add(TemplateMember member, TemplateReference[] targets) => _bindings.Add((member, targets));

    public void AddTo(SceneObject owner, TemplateScope scope)
    {
        var made = owner.AddComponent((Component)Activator.CreateInstance(Type)!);
        if (made is ITemplateScoped scoped)
            scoped.Scope = scope;
        foreach (var (member, value) in _values)
            member.Set(made, value);
        foreach (var (member, make) in _made)
            member.Set(made, make());
    }

    public void Bind(Component made, SceneObject?[] objects)
    {
        foreach (var (member, targets) in _bindings)
            member.Bind(made, Array.ConvertAll(targets, target => target.In(objects)));
    }
}

/// <summary>An object of the template, or one of its components.</summary>
internal readonly record struct TemplateReference(int Node, int Component)
{
    public const int TheObject = -1;

    public object In(SceneObject?[] objects) => Component == TheObject ? objects[Node]! : objects[Node]!.Components[Component];
}
