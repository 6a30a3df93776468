namespace Festival.Game.Presentation;

/// <summary>A bubble over something that fills up: it pops when more comes, floats while there is something, and goes when it is empty.</summary>
public abstract class StorageBubble : WorldUIElement
{
    public Text TextNumber = null!;
    public Sequence AnimShow = null!;
    public Sequence AnimHide = null!;
    public Sequence AnimFloating = null!;

    private bool _isNew, _isEmpty;

    protected abstract Button Button { get; }

    protected override void Awake()
    {
        AnimShow.Completed += AnimFloating.Restart;
        Button.Clicked += OnClick;
    }

    protected abstract void OnClick();

    protected override void OnOpenBefore() => (_isNew, _isEmpty) = (true, false);

    protected void ShowFull()
    {
        _isEmpty = false;
        Play(AnimShow, AnimHide);
    }

    protected void ShowEmpty()
    {
        if (_isEmpty)
            return;
        _isEmpty = true;
        Play(AnimHide, AnimShow);
    }

    /// <summary>When the map opens, everything stands there already.</summary>
    private void Play(Sequence change, Sequence opposite)
    {
        Button.Interactable = !_isEmpty;
        opposite.Reset();
        AnimFloating.Reset();
        change.Restart();
        if (_isNew)
            change.Complete();
        _isNew = false;
    }
}
