namespace Festival.Game.Framework;

/// <summary>Calls back at a fixed interval of real time while its object is shown.</summary>
public sealed class UIRefresh : Component
{
    public float Duration = 3.5f;
    public Action? Callback;
    public bool Refreshing = true;

    private float _timer;

    protected override void OnEnable() => _timer = 0;

    protected override void Update()
    {
        if (!Refreshing || Callback == null)
            return;
        _timer += Time.UnscaledDelta;
        if (_timer < Duration)
            return;
        _timer = 0;
        Callback();
    }
}
