using System.Reflection;

namespace Festival.Game;

/// <summary>
/// A feature that is not open yet. It is created, called and saved like any other, changes nothing
/// and carries its part of the save from one record to the next, so that no progress is lost when it opens.
/// </summary>
public abstract class LockedFeature(string[] recordFields) : IRecorderHandler
{
    private readonly FieldInfo[] _fields = [.. recordFields.Select(name => typeof(GameRecord).GetField(name)!)];
    private GameRecord? _loaded;

    /// <summary>The player may use it.</summary>
    public bool IsBaseFunctionValid => false;

    public virtual void Init() { }
    public virtual void Update() { }
    public virtual void ResetOnDayPass() { }

    public void Load(GameRecord record) => _loaded = record;

    public void Save(GameRecord record)
    {
        if (_loaded == null)
            return;
        foreach (var field in _fields)
            field.SetValue(record, field.GetValue(_loaded));
    }

    /// <summary>Tells who taps on it at which level of the player it opens.</summary>
    protected static void AnswerLocked(int unlockPlayerLevel, int messageId)
    {
        if (App.Instance.AccountManager.GlobalPlayerLevel >= unlockPlayerLevel)
            GameMessageManager.ShowComingSoon();
        else
            GameMessageManager.AddHintToast(new(Description: UiUtility.GetText("IDT_UIEntryLocked", unlockPlayerLevel), MessageId: messageId));
    }
}
