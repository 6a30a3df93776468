using System.Reflection;
using System.Runtime.CompilerServices;

namespace Festival.Game.DataTables;

/// <summary>One table, whatever it holds.</summary>
public abstract class Table(string name)
{
    public string Name { get; } = name;
    public string FileName => FileNameOf(Name);

    public abstract Type RowType { get; }
    public abstract int Count { get; }

    public static string FileNameOf(string tableName) => "zidivazu_" + tableName.ToLowerInvariant();

    public abstract byte[] ToBytes();

    internal abstract TableBean? Find(object key);
    internal abstract void ResolveReferences(Tables tables);
}

/// <summary>The rows of one table, in the order of its file and by their key: the first field that has the key's type.</summary>
public sealed class Table<TKey, TRow> : Table where TKey : struct where TRow : TableBean
{
    private FieldInfo? _key;

    internal Table(TableFiles files, [CallerMemberName] string name = "") : base(name)
    {
        try
        {
            var data = files.Open(FileName);
            int count = data.ReadInt();
            for (int i = 0; i < count; i++)
                Add((TRow)Codec.Read(data));
        }
        catch (Exception error)
        {
            throw new TableDataError($"{name}: {error.Message}", error);
        }
        files.Opened(this);
    }

    public List<TRow> DataList { get; } = [];
    public Dictionary<TKey, TRow> DataMap { get; } = [];

    public override Type RowType => typeof(TRow);
    public override int Count => DataList.Count;

    private static ValueCodec Codec => ValueCodec.For(typeof(TRow));

    /// <summary>For rows that must exist.</summary>
    public TRow this[TKey key] => DataMap[key];
    public TRow Get(TKey key) => DataMap[key];
    public TRow? GetOrDefault(TKey key) => DataMap.GetValueOrDefault(key);

    /// <summary>Only while content is built, or in a copy that a test tunes for itself: a running game shares its tables with others.</summary>
    public void Add(TRow row)
    {
        _key ??= BeanCodec.FieldsOf(typeof(TRow)).First(field => field.FieldType == typeof(TKey));
        DataMap.Add((TKey)_key.GetValue(row)!, row);
        DataList.Add(row);
    }

    public override byte[] ToBytes()
    {
        var data = new TableDataWriter();
        data.WriteInt(Count);
        foreach (var row in DataList)
            Codec.Write(data, row);
        return data.ToArray();
    }

    internal override TableBean? Find(object key) => GetOrDefault((TKey)key);

    internal override void ResolveReferences(Tables tables)
    {
        if (Count > 0 && Codec.HasReferences)
            foreach (var row in DataList)
                Codec.ResolveReferences(row, tables);
    }
}
