namespace Festival.Game.DataTables;

/// <summary>A count, then the items.</summary>
internal sealed class ListCodec<T> : ValueCodec
{
    private readonly ValueCodec _item = For(typeof(T));

    public override bool HasReferences => _item.HasReferences;

    public override object Read(TableDataReader data)
    {
        int count = data.ReadInt();
        if (count < 0)
            throw new TableDataError($"A list has {count} items.");
        // An item takes a byte at least, so a damaged count cannot reserve more than the file could hold.
        count = Math.Min(count, data.Remaining);
        var list = new List<T>(count);
        for (int i = 0; i < count; i++)
            list.Add((T)_item.Read(data));
        return list;
    }

    public override void Write(TableDataWriter data, object value)
    {
        var list = (List<T>)value;
        data.WriteInt(list.Count);
        foreach (var item in list)
            _item.Write(data, item!);
    }

    public override string Describe(object value) => $"[{string.Join(",", ((List<T>)value).Select(item => _item.Describe(item!)))}]";

    public override void ResolveReferences(object value, Tables tables)
    {
        foreach (var item in (List<T>)value)
            _item.ResolveReferences(item!, tables);
    }
}
