namespace Festival.Engine;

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
