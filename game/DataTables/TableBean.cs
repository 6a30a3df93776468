namespace Festival.Game.DataTables;

/// <summary>
/// A table's record, or a part of one. Its public fields are the file's format, in the order in which they stand.
/// A field named like a key with _Ref behind it is not in the file: it finds that key's record once all tables are loaded.
/// </summary>
public abstract class TableBean
{
    public int GetTypeId() => IdOf(GetType());

    /// <summary>What marks a class in the files: a hash of its name. Renaming a class changes its id.</summary>
    public static int IdOf(Type type) => IdOf(type.Name);

    public static int IdOf(string className)
    {
        uint hash = 0xDD09E6E8;
        foreach (char letter in className)
            hash = hash * 31 + letter;
        return (int)hash;
    }

    /// <summary>All fields in one line, for the log.</summary>
    public override string ToString() => ValueCodec.For(GetType()).Describe(this);
}
