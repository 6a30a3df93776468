using System.Reflection;

namespace Festival.Engine;

/// <summary>The elements and components that templates may name: those of the engine and of the assemblies that the host adds.</summary>
public sealed class TemplateTypes
{
    private readonly Dictionary<string, (Type Type, TemplateElementAttribute Element)> _elements = [];
    private readonly Dictionary<string, Type> _components = [];
    private readonly ILookup<string, Type> _records;

    public TemplateTypes(params IEnumerable<Assembly> assemblies)
    {
        var types = assemblies.Prepend(typeof(TemplateTypes).Assembly).Distinct().SelectMany(assembly => assembly.GetTypes()).Where(type => !type.IsAbstract).ToList();
        _records = types.Where(type => type is { IsClass: true, IsPublic: true } or { IsNestedPublic: true }).ToLookup(type => type.Name);
        foreach (var type in types)
            if (type.IsSubclassOf(typeof(Component)))
                Add(type);
    }

    /// <summary>Where a widget puts what stands in its element.</summary>
    internal const string Hole = "content";

    // Objects and scenes have no main component: they are places that hold other things.
    internal bool HasElement(string name) => name is "object" or "scene" or Hole || _elements.ContainsKey(name);

    internal (Type Type, TemplateElementAttribute Element)? FindElement(string name) => _elements.TryGetValue(name, out var element) ? element : null;

    internal Type? FindComponent(string name) => _components.GetValueOrDefault(name);

    /// <summary>The class of this name that can stand where <paramref name="wanted"/> is asked for.</summary>
    internal Type? FindRecord(string name, Type wanted) => _records[name].FirstOrDefault(type => type.IsAssignableTo(wanted));

    private void Add(Type type)
    {
        _components.TryAdd(type.Name, type);
        foreach (var element in type.GetCustomAttributes<TemplateElementAttribute>())
            _elements.Add(element.Name, (type, element));
    }
}
