using System.Reflection;
using System.Runtime.CompilerServices;

namespace Festival.Game.DataTables;

/// <summary>
/// The public fields of one class, those of its base first. They are looked up at the first value: most classes of an empty table never are.
/// Loading happens before anything is on screen, so this file keeps to what starts quickly: no queries.
/// </summary>
internal sealed class BeanCodec(Type type) : ValueCodec
{
    private const string ReferenceSuffix = "_Ref";

    private Member[]? _members;
    private Reference[]? _references;
    private Member[]? _membersWithReferences;

    public override bool HasReferences => References.Length > 0 || MembersWithReferences.Length > 0;

    private Member[] Members => _members ??= FindMembers();
    private Reference[] References => _references ??= FindReferences();
    private Member[] MembersWithReferences => _membersWithReferences ??= Array.FindAll(Members, member => member.Codec.HasReferences);

    public static List<FieldInfo> FieldsOf(Type type)
    {
        if (type == typeof(TableBean))
            return [];
        var own = type.GetFields(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly);
        Array.Sort(own, (left, right) => left.MetadataToken.CompareTo(right.MetadataToken));
        var fields = FieldsOf(type.BaseType!);
        fields.AddRange(own);
        return fields;
    }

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

    private Member[] FindMembers()
    {
        var members = new List<Member>();
        foreach (var field in FieldsOf(type))
            if (!IsReference(field))
                members.Add(new Member(field));
        return [.. members];
    }

    private Reference[] FindReferences()
    {
        var references = new List<Reference>();
        foreach (var field in FieldsOf(type))
            if (IsReference(field))
                references.Add(new Reference(field, type.GetField(field.Name[..^ReferenceSuffix.Length])!));
        return [.. references];
    }

    private static bool IsReference(FieldInfo field) => field.Name.EndsWith(ReferenceSuffix, StringComparison.Ordinal);

    /// <summary>A field of the file.</summary>
    private sealed class Member(FieldInfo field)
    {
        public readonly FieldInfo Field = field;
        public readonly bool IsOptional = Nullable.GetUnderlyingType(field.FieldType) != null;
        public readonly ValueCodec Codec = For(Nullable.GetUnderlyingType(field.FieldType) ?? field.FieldType);
    }

    /// <summary>A field that leads to the record whose key another field holds.</summary>
    private sealed class Reference(FieldInfo field, FieldInfo key)
    {
        public readonly FieldInfo Field = field;
        public readonly FieldInfo Key = key;
    }
}
