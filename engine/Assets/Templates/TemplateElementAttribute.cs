namespace Festival.Engine;

/// <summary>Makes a component the main part of a lower-case element of the templates.</summary>
/// <param name="name">The element's name.</param>
/// <param name="defaults">Attributes that it has without being told, as "layout=row touch=block".</param>
/// <param name="companions">Components that every such object has besides.</param>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true, Inherited = false)]
public sealed class TemplateElementAttribute(string name, string defaults = "", params Type[] companions) : Attribute
{
    public string Name { get; } = name;
    public IReadOnlyList<Type> Companions { get; } = companions;

    public IReadOnlyDictionary<string, string> Defaults { get; } =
        defaults.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(pair => pair.Split('=')).ToDictionary(pair => pair[0], pair => pair[1]);
}
