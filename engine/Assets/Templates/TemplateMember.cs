using System.Collections.Concurrent;
using System.Reflection;

namespace Festival.Engine;

/// <summary>A public field or property that templates can set.</summary>
internal sealed class TemplateMember
{
    private static readonly ConcurrentDictionary<Type, Dictionary<string, TemplateMember>> Known = new();

    private readonly FieldInfo? _field;
    private readonly PropertyInfo? _property;

    private TemplateMember(MemberInfo member)
    {
        (_field, _property) = (member as FieldInfo, member as PropertyInfo);
        Type = _field?.FieldType ?? _property!.PropertyType;
        ContentKind = member.GetCustomAttribute<ContentNameAttribute>()?.Kind;
    }

    public Type Type { get; }
    public string Name => (_field ?? (MemberInfo)_property!).Name;

    /// <summary>Set when its text names something of the content.</summary>
    public string? ContentKind { get; }

    /// <summary>What it holds or, for a list, what each of its items is.</summary>
    public Type ItemType => IsList ? Type.IsArray ? Type.GetElementType()! : Type.GetGenericArguments()[0] : Type;

    public bool IsList => Type.IsArray || Type.IsGenericType && Type.GetGenericTypeDefinition() == typeof(List<>);

    /// <summary>Stands for another object of the template.</summary>
    public bool IsReference => ItemType == typeof(SceneObject) || ItemType.IsAssignableTo(typeof(Component));

    /// <summary>A field that finds its object by its own name.</summary>
    public bool IsBound => _field != null && IsReference;

    /// <summary>Declared without a question mark: its object must be there.</summary>
    public bool IsRequired => _field != null && !IsList && new NullabilityInfoContext().Create(_field).ReadState != NullabilityState.Nullable;

    public static TemplateMember? Find(Type type, string name) => Of(type).GetValueOrDefault(name);

    /// <summary>All members of a type by their names in templates, which need not care for capitals.</summary>
    public static Dictionary<string, TemplateMember> Of(Type type) => Known.GetOrAdd(type, static type =>
    {
        var members = new Dictionary<string, TemplateMember>(StringComparer.OrdinalIgnoreCase);
        foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public))
            if (!field.IsInitOnly)
                members.TryAdd(NameOf(field), new(field));
        foreach (var property in type.GetProperties(BindingFlags.Instance | BindingFlags.Public))
            if (property.SetMethod is { IsPublic: true } && property.GetIndexParameters().Length == 0)
                members.TryAdd(NameOf(property), new(property));
        return members;
    });

    public void Set(object target, object? value)
    {
        if (_field != null)
            _field.SetValue(target, value);
        else
            _property!.SetValue(target, value, BindingFlags.DoNotWrapExceptions, null, null, null);
    }

    /// <summary>Puts found objects into the member, one or as a list.</summary>
    public void Bind(object target, IReadOnlyList<object> found)
    {
        if (!IsList)
        {
            Set(target, found[0]);
            return;
        }
        var items = Array.CreateInstance(ItemType, found.Count);
        for (int i = 0; i < found.Count; i++)
            items.SetValue(found[i], i);
        Set(target, Type.IsArray ? items : Activator.CreateInstance(Type, items));
    }

    private static string NameOf(MemberInfo member) => member.GetCustomAttribute<TemplateNameAttribute>()?.Name ?? member.Name;
}
