using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;

namespace Festival.Game.DataTables;

/// <summary>A value of one of the classes that derive from an abstract one: the class's id, then its fields.</summary>
internal sealed class VariantCodec(Type family) : ValueCodec
{
    private readonly Dictionary<int, ValueCodec> _variants = VariantsOf(family).ToDictionary(TableBean.IdOf, For);
    private bool? _hasReferences;

    public override bool HasReferences => _hasReferences ??= _variants.Values.Any(variant => variant.HasReferences);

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

    public override void ResolveReferences(object value, Tables tables)
    {
        var variant = For(value.GetType());
        if (variant.HasReferences)
            variant.ResolveReferences(value, tables);
    }

    // Asking for all types of the game would load every one of them; its metadata names them for nothing.
    private static unsafe List<Type> VariantsOf(Type family)
    {
        if (!family.Assembly.TryGetRawMetadata(out byte* start, out int length))
            throw new NotSupportedException("The game's metadata cannot be read.");
        var metadata = new MetadataReader(start, length);
        var variants = new List<Type>();
        foreach (var type in metadata.TypeDefinitions)
            if (MetadataTokens.GetToken(metadata.GetTypeDefinition(type).BaseType) == family.MetadataToken)
                variants.Add(family.Module.ResolveType(MetadataTokens.GetToken(type)));
        return variants;
    }
}
