namespace Festival.Game.Presentation;

/// <summary>Shows up for a moment and hides itself.</summary>
public sealed class AutoHideUI : Component
{
    private float _left;

    /// <param name="resetTime">Off: what is there already goes when it would have gone.</param>
    public void ShowWithTime(float seconds, bool resetTime = true)
    {
        if (Object.ActiveSelf && !resetTime)
            return;
        _left = seconds;
        Object.SetActive(true);
    }

    protected override void Update()
    {
        _left -= Time.UnscaledDelta;
        if (_left <= 0)
            Object.SetActive(false);
    }
}
