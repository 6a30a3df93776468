namespace Festival.Game.Management;

/// <summary>A helper on a fan fence's page: to be called, at work, at rest, or there for good.</summary>
public sealed class LikesBoostUnit : Component
{
    public Button BtnBoost = null!;
    public SceneObject Ready = null!;
    public SceneObject Permanent = null!;
    public SceneObject Waiting = null!;
    public Text TextTimeLeft = null!;

    private LikesBoost _boost = null!;
    private (int Seconds, bool IsRunning, bool IsPermanent)? _shown;

    public void SetData(LikesBoost boost)
    {
        (_boost, _shown) = (boost, null);
        Update();
    }

    protected override void Update()
    {
        int seconds = (int)Math.Ceiling(_boost.IsRunning ? _boost.TimeLeft : _boost.CoolDownLeft);
        var now = (seconds, _boost.IsRunning, _boost.IsPermanent);
        if (now == _shown)
            return;
        _shown = now;
        Permanent.SetActive(_boost.IsPermanent);
        Ready.SetActive(_boost.CanStart);
        Waiting.SetActive(!_boost.IsPermanent && !_boost.CanStart);
        BtnBoost.State = _boost.IsRunning ? "selected" : null;
        TextTimeLeft.Value = FormatUtility.FormatTime(seconds);
    }
}
