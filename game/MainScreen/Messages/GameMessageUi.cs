namespace Festival.Game.MainScreen;

/// <summary>A message that comes in, stays long enough to be read, and goes out again.</summary>
public abstract class GameMessageUi : Component
{
    public Sequence EnterAnimation = null!;
    public Sequence ExitAnimation = null!;

    /// <summary>It comes in or can be read; false as soon as it begins to go out.</summary>
    public bool IsEnter { get; private set; }

    /// <summary>When it stood still; 0 while it moves.</summary>
    public double PlayEnterCompleteTime { get; private set; }

    /// <summary>It takes no other message now.</summary>
    public bool IsBusy => IsEnter || EnterAnimation.IsPlaying || ExitAnimation.IsPlaying;

    private double MessageExistTime => PlayEnterCompleteTime == 0 ? 0 : AppTimeUtil.GetNow() - PlayEnterCompleteTime;

    /// <summary>Seconds for reading.</summary>
    protected abstract float GetMessageExistTime();

    /// <summary>Writes the message that it shows.</summary>
    protected abstract void Refresh();

    /// <summary>It has nothing to say any more.</summary>
    public void Hide()
    {
        (IsEnter, PlayEnterCompleteTime) = (false, 0);
        EnterAnimation.Reset();
        OnGone();
    }

    protected override void Awake()
    {
        EnterAnimation.Completed += () => PlayEnterCompleteTime = AppTimeUtil.GetNow();
        ExitAnimation.Completed += OnGone;
        MessageSystem.Register<CurrentLanguageChangedEvent>(OnLanguageChanged);
        Object.SetActive(false);
    }

    protected override void OnDestroy() => MessageSystem.UnRegister<CurrentLanguageChangedEvent>(OnLanguageChanged);

    protected override void Update()
    {
        if (IsEnter && MessageExistTime > GetMessageExistTime())
            PlayExitAnimation();
    }

    protected void PlayEnterAnimation()
    {
        (IsEnter, PlayEnterCompleteTime) = (true, 0);
        Refresh();
        Object.SetActive(true);
        EnterAnimation.Restart();
    }

    /// <summary>A text that comes by its key or, without one, as it is.</summary>
    protected static string TextOf(string? idt, string? text) => string.IsNullOrEmpty(idt) ? text ?? "" : UiUtility.GetText(idt);

    private void PlayExitAnimation()
    {
        (IsEnter, PlayEnterCompleteTime) = (false, 0);
        ExitAnimation.Restart();
    }

    private void OnGone()
    {
        ExitAnimation.Reset();
        Object.SetActive(false);
    }

    private void OnLanguageChanged(CurrentLanguageChangedEvent e)
    {
        if (Object.IsActive)
            Refresh();
    }
}
