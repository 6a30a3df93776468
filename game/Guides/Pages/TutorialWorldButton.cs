namespace Festival.Game.Guides;

/// <summary>Stands on the map and waits for one tap, wherever it falls.</summary>
public sealed class TutorialWorldButton : WorldUIElement
{
    public SceneObject fxUI = null!;
    public Sequence downAnimation = null!;

    private Action? _callback;
    private bool _isWaiting;

    protected override void Awake() => fxUI.SetActive(false);

    public void PlayAnimation(Action? callback)
    {
        _callback = callback;
        fxUI.SetActive(true);
        downAnimation.Play();
        _isWaiting = true;
    }

    protected override void Update()
    {
        if (!_isWaiting || Session.Current.Input.FingerCount == 0)
            return;
        _isWaiting = false;
        _callback?.Invoke();
        App.Instance.UIManager.CloseWorldUI(this);
    }
}
