namespace Festival.Game.Framework;

/// <summary>A change of saved state. Changes inside a change belong to it: only the end of the outermost one saves.</summary>
public readonly struct RecordTransaction : IDisposable
{
    private readonly ETransactionName _name;

    public RecordTransaction(ETransactionName name)
    {
        _name = name;
        RecordManager.BeginTransaction(name);
    }

    public void Dispose() => RecordManager.EndTransaction(_name);
}
