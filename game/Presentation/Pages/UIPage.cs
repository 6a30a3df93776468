namespace Festival.Game.Presentation;

/// <summary>The base of every page. One object of each page serves the whole game: it is switched on and off, never made anew.</summary>
public abstract class UIPage : UIObject
{
    [TemplateName("layer"), ContentName("layer")] public string LayerName = "Page";
    [TemplateName("tags")] public List<UIPageTag> PageTags = [];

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

    /// <summary>The player pressed the back key. True hands the key on to what lies below.</summary>
    protected virtual bool OnMobileNativeBackEvent() => false;

    internal bool PassesBackKey() => OnMobileNativeBackEvent();

    protected void Close() => App.Instance.UIManager.ClosePage(this);

    /// <summary>For the page's close buttons.</summary>
    protected virtual void OnCloseClick()
    {
        AudioManager.PlaySound(AudioClipName.CloseUI);
        Close();
    }

    /// <summary>The answer of pages on which the back key does what the close button does.</summary>
    protected bool CloseOnBackKey()
    {
        OnCloseClick();
        return false;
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
