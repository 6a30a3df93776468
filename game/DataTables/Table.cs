using System.Diagnostics.CodeAnalysis;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Festival.Game.DataTables;

/// <summary>One table. All rows lie here as what they have in common; the typed views below are made when somebody asks.</summary>
public abstract class Table
{
    private readonly List<TableBean> _rows = [];
    private readonly Dictionary<int, TableBean> _byKey = [];
    private readonly Type _keyType;

    private protected Table(TableFiles files, string name, Type keyType, Type rowType)
    {
        Name = name;
        RowType = rowType;
        _keyType = keyType;
        try
        {
            Read(files.Open(FileName));
        }
        catch (Exception error)
        {
            throw new TableDataError($"{name}: {error.Message}", error);
        }
        files.Opened(this);
    }

    public string Name { get; }
    public string FileName => "zidivazu_" + Name.ToLowerInvariant();
    public Type RowType { get; }
    public IReadOnlyList<TableBean> Rows => _rows;

    private ValueCodec Codec => ValueCodec.For(RowType);

    /// <summary>The key is the row's first field of the key's type.</summary>
    [field: MaybeNull] private FieldInfo Key => field ??= BeanCodec.FieldsOf(RowType).Find(candidate => candidate.FieldType == _keyType)!;

    public object KeyOf(TableBean row) => Key.GetValue(row)!;

    public byte[] ToBytes()
    {
        var data = new TableDataWriter();
        data.WriteInt(_rows.Count);
        foreach (var row in _rows)
            Codec.Write(data, row);
        return data.ToArray();
    }

    internal TableBean? Find(int key) => _byKey.GetValueOrDefault(key);

    internal void ResolveReferences(Tables tables)
    {
        if (_rows.Count > 0 && Codec.HasReferences)
            foreach (var row in _rows)
                Codec.ResolveReferences(row, tables);
    }

    private protected void AddRow(TableBean row)
    {
        object key = KeyOf(row);
        if (!_byKey.TryAdd((int)key, row))
            throw new ArgumentException($"An item with the same key has already been added. Key: {key}");
        _rows.Add(row);
    }

    private void Read(TableDataReader data)
    {
        int count = data.ReadInt();
        for (int i = 0; i < count; i++)
            AddRow((TableBean)Codec.Read(data));
    }
}

/// <summary>The rows of one table, in the order of its file and by their key.</summary>
public sealed class Table<TKey, TRow> : Table where TKey : struct where TRow : TableBean
{
    private List<TRow>? _list;
    private Dictionary<TKey, TRow>? _map;

    internal Table(TableFiles files, [CallerMemberName] string name = "") : base(files, name, typeof(TKey), typeof(TRow)) { }

    public List<TRow> DataList => _list ??= [.. Rows.Cast<TRow>()];
    public Dictionary<TKey, TRow> DataMap => _map ??= DataList.ToDictionary(row => (TKey)KeyOf(row));

    /// <summary>For rows that must exist.</summary>
    public TRow this[TKey key] => GetOrDefault(key) ?? throw new KeyNotFoundException($"{Name}: The given key '{key}' was not present in the dictionary.");
    public TRow Get(TKey key) => this[key];
    public TRow? GetOrDefault(TKey key) => (TRow?)Find(Unsafe.BitCast<TKey, int>(key));

    /// <summary>Only while content is built, or in a copy that a test tunes for itself: a running game shares its tables with others.</summary>
    public void Add(TRow row)
    {
        AddRow(row);
        _list = null;
        _map = null;
    }
}
