namespace Festival.Game.Presentation;

/// <summary>The base of every page. One object of each page serves the whole game: it is switched on and off, never made anew.</summary>
public abstract class UIPage : UIObject
{
    [TemplateName("layer"), ContentName("layer")] public string LayerName = "Page";
    [TemplateName("tags")] public List<UIPageTag> PageTags = [];

    /// <summary>Heard whenever it opens.</summary>
    [TemplateName("sound")] public AudioClipName? OpenSound;

    private bool _hasCloseButton;

    public UIPageId ID { get; private set; }

    /// <summary>Keeps input from all pages below it.</summary>
    public bool IsModal { get; internal set; }

    /// <summary>Fades the page and decides whether it accepts input.</summary>
    public AlphaGroup CanvasGroup => Object.GetOrAddComponent<AlphaGroup>();

    internal PageStep Step { get; set; }

    internal bool IsClosing => Step is PageStep.Closing or PageStep.Leaving;

    public bool HasTag(UIPageTag tag) => PageTags.Contains(tag);

    /// <summary>Once, before it is first opened.</summary>
    public virtual void InitPage(UIPageId id) => ID = id;

    /// <summary>The player pressed the back key, which does what a close button does. True hands the key on to what lies below.</summary>
    protected virtual bool OnMobileNativeBackEvent()
    {
        if (_hasCloseButton)
            OnCloseClick();
        return false;
    }

    internal bool PassesBackKey() => OnMobileNativeBackEvent();

    /// <summary>Nothing happens when it is on its way out already: midnight may come at any moment.</summary>
    protected void Close() => App.Instance.UIManager.TryClosePage(ID);

    /// <summary>When the page wakes: names its close buttons. The back key closes it as well then.</summary>
    protected void CloseBy(params ReadOnlySpan<Button> buttons)
    {
        _hasCloseButton = true;
        foreach (var button in buttons)
            button.Clicked += OnCloseClick;
    }

    /// <summary>What close buttons do.</summary>
    protected virtual void OnCloseClick()
    {
        AudioManager.PlaySound(AudioClipName.CloseUI);
        Close();
    }
}

internal enum PageStep
{
    Closed,
    /// <summary>Its hooks are running: it may be neither opened nor closed now.</summary>
    Opening,
    /// <summary>It comes in and takes no input yet.</summary>
    Arriving,
    Open,
    /// <summary>Its hooks are running, as in <see cref="Opening"/>.</summary>
    Closing,
    /// <summary>It goes out; opening it brings it back.</summary>
    Leaving,
}
