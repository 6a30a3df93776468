namespace Festival.Game.MainScreen;

/// <summary>Keeps the player from everything while an answer from outside is awaited, but not for ever.</summary>
public sealed class NetWorkWaitingPage : UIPage
{
    public float maxTime = 20;

    private float _timer;

    public void SetMaxTime(float time) => maxTime = time;

    protected override void OnOpenBefore() => _timer = 0;

    protected override void Update()
    {
        _timer += Time.UnscaledDelta;
        if (_timer < maxTime)
            return;
        _timer = 0;
        Close();
    }

    protected override bool OnMobileNativeBackEvent() => true;
}
