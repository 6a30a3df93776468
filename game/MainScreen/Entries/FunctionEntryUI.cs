namespace Festival.Game.MainScreen;

/// <summary>A feature's place on the main screen: locked or hidden until the feature opens, with a red dot when something waits there.</summary>
public abstract class FunctionEntryUI : Component
{
    public Button BtnEntry = null!;
    public SceneObject RectHintDot = null!;

    public SceneObject ImgIconLock = null!;

    private Action? _stopListening;

    protected virtual bool IsUnlocked => true;

    /// <summary>Off for features that nobody should know of before they open.</summary>
    protected virtual bool IsShownWhenLocked => true;

    protected virtual bool HasHintDot => false;

    /// <summary>Once, by the main page, before it is first seen.</summary>
    public virtual void Init() => BtnEntry.Clicked += OnBtnClick;

    /// <summary>At every opening of the main page, and when the player has reached a new level.</summary>
    public virtual void Refresh()
    {
        bool isUnlocked = IsUnlocked;
        Object.SetActive(isUnlocked || IsShownWhenLocked);
        BtnEntry.Grey = isUnlocked ? 0 : 1;
        ImgIconLock.SetActive(!isUnlocked);
        RectHintDot.SetActive(isUnlocked && HasHintDot);
    }

    /// <summary>What a tap does, after the click was heard.</summary>
    protected abstract void Enter();

    /// <summary>Also while it is hidden: the message may be the one that lets it appear.</summary>
    protected void RefreshOn<T>() where T : struct
    {
        MessageSystem.Register<T>(OnChanged);
        _stopListening += () => MessageSystem.UnRegister<T>(OnChanged);
    }

    protected override void OnDestroy() => _stopListening?.Invoke();

    private void OnChanged<T>(T change) where T : struct => Refresh();

    private void OnBtnClick()
    {
        AudioManager.PlaySound(AudioClipName.ClickUI);
        Enter();
    }
}
