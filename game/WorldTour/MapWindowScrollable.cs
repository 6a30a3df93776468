namespace Festival.Game.WorldTour;

/// <summary>One of the sheets that the tour's map window leafs through.</summary>
public abstract class MapWindowScrollable : Component
{
    private bool _isLeaving;

    private SimpleAnimation SlideAnim => Object.GetComponent<SimpleAnimation>()!;

    /// <summary>What stands above the sheet.</summary>
    public abstract string MapName { get; }

    public bool IsAnimPlaying => SlideAnim.IsPlaying;

    /// <summary>Shows what has changed since.</summary>
    public virtual void RefreshData()
    {
    }

    public void Cut(bool isIn)
    {
        SlideAnim.Stop();
        Object.SetActive(isIn);
        if (isIn)
            SlideAnim.SampleAnimationLastFrame("WorldTourMapSlideInLeft");
    }

    public void AnimIn(bool isLeft)
    {
        Object.SetActive(true);
        _isLeaving = false;
        SlideAnim.Play(isLeft ? "WorldTourMapSlideInLeft" : "WorldTourMapSlideInRight");
    }

    /// <summary>Gone when it is out of sight.</summary>
    public void AnimOut(bool isLeft)
    {
        _isLeaving = true;
        SlideAnim.Play(isLeft ? "WorldTourMapSlideOutLeft" : "WorldTourMapSlideOutRight");
    }

    protected override void Awake() => SlideAnim.OnClipEnd += _ =>
    {
        if (_isLeaving)
            Object.SetActive(false);
        _isLeaving = false;
    };
}
