namespace Festival.Game.Framework;

/// <summary>An owner of saved state.</summary>
public interface IRecorderHandler
{
    /// <summary>
    /// Takes this owner's state from the record, before any manager starts. All of it: when another owner fails at the record, an older one follows.
    /// <see cref="RecordCheck"/> has looked through the record.
    /// </summary>
    void Load(GameRecord record);

    /// <summary>The device's clock was ahead for some time: what it has ended too early goes on. Changes the record before it is loaded.</summary>
    void GiveBack(GameRecord record, LostTime lost) { }

    /// <summary>Puts copies of this owner's state into a new record: it is written to disk while the game goes on.</summary>
    void Save(GameRecord record);

    /// <summary>False while this owner's state is half way between two others.</summary>
    bool IsAllowSave() => true;

    /// <summary>Whether this owner can go on from a record that was read from a file.</summary>
    bool Validate(GameRecord record) => true;
}
