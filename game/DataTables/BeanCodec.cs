using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text;

namespace Festival.Game.DataTables;

/// <summary>The public fields of one class, those of its base first. They are looked up at the first value: most classes of an empty table never are.</summary>
internal sealed class BeanCodec(Type type) : ValueCodec
{
    private const string ReferenceSuffix = "_Ref";

    private readonly record struct Member(FieldInfo Field, ValueCodec Codec, bool IsOptional);
    private readonly record struct Reference(FieldInfo Field, FieldInfo Key);

    private readonly Lazy<(Member[] Members, Reference[] References)> _fields = new(() => FindFields(type));

    public override bool HasReferences => _fields.Value.References.Length > 0 || _fields.Value.Members.Any(member => member.Codec.HasReferences);

    public override object Read(TableDataReader data)
    {
        // Every field of the file is set below, so the defaults that help an author need not be made first.
        object bean = RuntimeHelpers.GetUninitializedObject(type);
        foreach (var (field, codec, isOptional) in _fields.Value.Members)
            if (!isOptional || data.ReadBool())
                field.SetValue(bean, codec.Read(data));
        return bean;
    }

    public override void Write(TableDataWriter data, object bean)
    {
        foreach (var (field, codec, isOptional) in _fields.Value.Members)
        {
            object? value = field.GetValue(bean);
            if (isOptional)
                data.WriteBool(value != null);
            if (value != null)
                codec.Write(data, value);
            else if (!isOptional)
                throw new InvalidOperationException($"{type.Name}.{field.Name} is missing.");
        }
    }

    public override string Describe(object bean)
    {
        var text = new StringBuilder("{ ");
        foreach (var (field, codec, _) in _fields.Value.Members)
            text.Append(field.Name).Append(':').Append(field.GetValue(bean) is { } value ? codec.Describe(value) : "").Append(',');
        return text.Append('}').ToString();
    }

    public override void ResolveReferences(object bean, Tables tables)
    {
        foreach (var (field, key) in _fields.Value.References)
            field.SetValue(bean, key.GetValue(bean) is { } value ? tables.Find(field.FieldType, value) : null);
        foreach (var (field, codec, _) in _fields.Value.Members)
            if (codec.HasReferences && field.GetValue(bean) is { } value)
                codec.ResolveReferences(value, tables);
    }

    private static (Member[], Reference[]) FindFields(Type type)
    {
        var members = new List<Member>();
        var references = new List<Reference>();
        foreach (var field in FieldsOf(type))
        {
            if (field.Name.EndsWith(ReferenceSuffix, StringComparison.Ordinal))
                references.Add(new(field, type.GetField(field.Name[..^ReferenceSuffix.Length])!));
            else if (Nullable.GetUnderlyingType(field.FieldType) is { } optional)
                members.Add(new(field, For(optional), true));
            else
                members.Add(new(field, For(field.FieldType), false));
        }
        return ([.. members], [.. references]);
    }

    public static IEnumerable<FieldInfo> FieldsOf(Type type) => type == typeof(TableBean)
        ? []
        : FieldsOf(type.BaseType!).Concat(type.GetFields(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly).OrderBy(field => field.MetadataToken));
}
