namespace Festival.Game.Presentation;

/// <summary>Shows up for a moment and hides itself.</summary>
public sealed class AutoHideUI : Component
{
    private float _left;

    public void ShowWithTime(float seconds)
    {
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
