/*
 * Handles fields whose declared type is an abstract record class. The constructor maps the id of
 * each direct subclass to that class's codec; Read looks the id up there, while Write, Describe
 * and ResolveReferences go by the value's runtime class. Renaming a subclass changes its id, so
 * data written before no longer finds it.
 */
namespace Festival.Game.DataTables;

/// <summary>A value of one of the classes that derive from an abstract one: the class's id, then its fields.</summary>
internal sealed class VariantCodec : ValueCodec
{
    private static readonly Type[] GameTypes = typeof(TableBean).Assembly.GetTypes();

    private readonly Type _family;
    private readonly Dictionary<int, ValueCodec> _variants = [];
    private bool? _hasReferences;

    public VariantCodec(Type family)
    {
        _family = family;
        // Only direct children count: a class deeper down gets no entry. Add throws if two names
        // hash to the same id.
        foreach (var type in GameTypes)
            if (type.BaseType == family)
                _variants.Add(TableBean.IdOf(type), For(type));
    }

    public override bool HasReferences => _hasReferences ??= FindReferences();

    public override object Read(TableDataReader data)
    {
        int id = data.ReadInt();
        return _variants.TryGetValue(id, out var variant) ? variant.Read(data) : throw new TableDataError($"No {_family.Name} has the type id {id}.");
    }

    public override void Write(TableDataWriter data, object value)
    {
        data.WriteInt(TableBean.IdOf(value.GetType()));
        For(value.GetType()).Write(data, value);
    }

    public override string Describe(object value) => For(value.GetType()).Describe(value);

    public override void ResolveReferences(object value, Tables tables)
    {
        var variant = For(value.GetType());
        // The family has references as soon as one variant does, so this value's own variant must
        // be asked again.
        if (variant.HasReferences)
            variant.ResolveReferences(value, tables);
    }

    private bool FindReferences()
    {
        foreach (var variant in _variants.Values)
            if (variant.HasReferences)
                return true;
        return false;
    }
}
