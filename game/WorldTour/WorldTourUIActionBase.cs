namespace Festival.Game.WorldTour;

/// <summary>A bubble on the tour's map. It has its place from the start, and comes and goes with what it stands for.</summary>
public abstract class WorldTourUIActionBase : Component
{
    /// <summary>What it stands for.</summary>
    public int Id;

    public Sequence AnimIn = null!;
    public Sequence AnimOut = null!;
    public Button BtnClick = null!;

    private bool _isShown;

    /// <summary>From the middle of the map.</summary>
    public Vector2 Place => Object.Widget!.At;

    protected override void Awake()
    {
        BtnClick.OnTap(OnBtnClick);
        AnimOut.Completed += OnGone;
    }

    /// <param name="isAnimated">Comes in anew if it is there already.</param>
    public void SetShown(bool isShown, bool isAnimated = false)
    {
        if (_isShown == isShown && !(isShown && isAnimated))
            return;
        _isShown = isShown;
        if (!isShown)
        {
            AnimIn.Reset();
            AnimOut.Restart();
            return;
        }
        Object.SetActive(true);
        AnimOut.Reset();
        AnimIn.Restart();
    }

    protected abstract void OnClick();

    private void OnGone() => Object.SetActive(_isShown);

    private void OnBtnClick()
    {
        if (!_isShown)
            return;
        OnClick();
    }
}
