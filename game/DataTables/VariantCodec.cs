namespace Festival.Game.DataTables;

/// <summary>A value of one of the classes that derive from an abstract one: the class's id, then its fields.</summary>
internal sealed class VariantCodec(Type family) : ValueCodec
{
    private static readonly Lazy<ILookup<Type, Type>> Families = new(() =>
        typeof(TableBean).Assembly.GetTypes().Where(type => type.BaseType is { IsAbstract: true } && type.IsSubclassOf(typeof(TableBean))).ToLookup(type => type.BaseType!));

    private readonly Dictionary<int, ValueCodec> _variants = Families.Value[family].ToDictionary(TableBean.IdOf, For);

    public override bool HasReferences => _variants.Values.Any(variant => variant.HasReferences);

    public override object Read(TableDataReader data)
    {
        int id = data.ReadInt();
        return _variants.TryGetValue(id, out var variant) ? variant.Read(data) : throw new TableDataError($"No {family.Name} has the type id {id}.");
    }

    public override void Write(TableDataWriter data, object value)
    {
        data.WriteInt(TableBean.IdOf(value.GetType()));
        For(value.GetType()).Write(data, value);
    }

    public override string Describe(object value) => For(value.GetType()).Describe(value);

    public override void ResolveReferences(object value, Tables tables) => For(value.GetType()).ResolveReferences(value, tables);
}
