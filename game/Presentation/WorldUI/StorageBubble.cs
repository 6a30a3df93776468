namespace Festival.Game.Presentation;

/// <summary>A bubble over something that fills up: it pops when more comes, floats while there is something, and goes when it is empty.</summary>
public abstract class StorageBubble : WorldUIElement
{
    public Text TextNumber = null!;
    public Sequence AnimShow = null!;
    public Sequence AnimHide = null!;
    public Sequence AnimFloating = null!;

    private bool _isEmpty;

    protected abstract Button Button { get; }

    protected override void Awake()
    {
        AnimShow.Completed += AnimFloating.Restart;
        Button.Clicked += OnClick;
    }

    protected abstract void OnClick();

    protected override void OnOpenBefore() => _isEmpty = false;

    /// <param name="isAnimCut">It was there before.</param>
    protected void ShowFull(bool isAnimCut = false)
    {
        (_isEmpty, Button.Interactable) = (false, true);
        AnimHide.Reset();
        AnimFloating.Reset();
        AnimShow.Restart();
        if (isAnimCut)
            AnimShow.Complete();
    }

    protected void ShowEmpty()
    {
        if (_isEmpty)
            return;
        (_isEmpty, Button.Interactable) = (true, false);
        AnimShow.Reset();
        AnimFloating.Reset();
        AnimHide.Restart();
    }
}
