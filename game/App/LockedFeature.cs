using System.Reflection;

namespace Festival.Game;

/// <summary>
/// A feature that is not built yet. It is created, called and saved like any other, changes nothing
/// and carries its part of the save from one record to the next, so that no progress is lost when it opens.
/// </summary>
public abstract class LockedFeature(string[] recordFields, int unlockPlayerLevel = 0) : IRecorderHandler, IFeature
{
    private readonly FieldInfo[] _fields = [.. recordFields.Select(name => typeof(GameRecord).GetField(name)!)];
    private GameRecord? _loaded;

    public bool IsBaseFunctionValid => false;

    public virtual void Init() { }
    public virtual void Update() { }
    public virtual void ResetOnDayPass() { }

    public void Enter() => GameMessageManager.ShowLocked(unlockPlayerLevel);

    public void Load(GameRecord record) => _loaded = record;

    public void Save(GameRecord record)
    {
        if (_loaded == null)
            return;
        foreach (var field in _fields)
            field.SetValue(record, field.GetValue(_loaded));
    }
}
