using System.Reflection;
using System.Runtime.CompilerServices;

namespace Festival.Game.DataTables;

/// <summary>The public fields of one class, those of its base first. They are looked up at the first value: most classes of an empty table never are.</summary>
internal sealed class BeanCodec(Type type) : ValueCodec
{
    private const string ReferenceSuffix = "_Ref";

    private Member[]? _members;
    private Member[]? _membersWithReferences;
    private Reference[]? _references;

    public override bool HasReferences => References.Length > 0 || MembersWithReferences.Length > 0;

    public Member[] Members => _members ??= [.. FieldsOf(type).Where(one => !IsReference(one)).Select(one => new Member(one))];
    private Member[] MembersWithReferences => _membersWithReferences ??= [.. Members.Where(member => member.Codec.HasReferences)];
    private Reference[] References => _references ??= [.. FieldsOf(type).Where(IsReference).Select(one => new Reference(one, type.GetField(one.Name[..^ReferenceSuffix.Length])!))];

    public static IEnumerable<FieldInfo> FieldsOf(Type type) => type == typeof(TableBean)
        ? []
        : FieldsOf(type.BaseType!).Concat(type.GetFields(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly).OrderBy(field => field.MetadataToken));

    public override object Read(TableDataReader data)
    {
        // Every field of the file is set below, so the defaults that help an author need not be made first.
        object bean = RuntimeHelpers.GetUninitializedObject(type);
        foreach (var member in Members)
            if (!member.IsOptional || data.ReadBool())
                member.Field.SetValue(bean, member.Codec.Read(data));
        return bean;
    }

    public override void Write(TableDataWriter data, object bean)
    {
        foreach (var member in Members)
        {
            object? value = member.Field.GetValue(bean);
            if (member.IsOptional)
                data.WriteBool(value != null);
            if (value != null)
                member.Codec.Write(data, value);
            else if (!member.IsOptional)
                throw new InvalidOperationException($"{type.Name}.{member.Field.Name} is missing.");
        }
    }

    public override string Describe(object bean) =>
        $"{{ {string.Concat(Members.Select(member => $"{member.Field.Name}:{(member.Field.GetValue(bean) is { } value ? member.Codec.Describe(value) : "")},"))}}}";

    public override void ResolveReferences(object bean, Tables tables)
    {
        foreach (var reference in References)
            reference.Field.SetValue(bean, reference.Key.GetValue(bean) is { } key ? tables.Find(reference.Field.FieldType, (int)key) : null);
        foreach (var member in MembersWithReferences)
            if (member.Field.GetValue(bean) is { } value)
                member.Codec.ResolveReferences(value, tables);
    }

    private static bool IsReference(FieldInfo field) => field.Name.EndsWith(ReferenceSuffix, StringComparison.Ordinal);

    /// <summary>A field of the file.</summary>
    public sealed class Member(FieldInfo field)
    {
        public readonly FieldInfo Field = field;
        public readonly bool IsOptional = Nullable.GetUnderlyingType(field.FieldType) != null;
        public readonly ValueCodec Codec = For(Nullable.GetUnderlyingType(field.FieldType) ?? field.FieldType);
    }

    /// <summary>A field that leads to the record whose key another field holds.</summary>
    private sealed record Reference(FieldInfo Field, FieldInfo Key);
}
