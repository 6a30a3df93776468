namespace Festival.Game.Presentation;

/// <summary>Lets a band of light run over a picture from time to time. Its image shows the band, cut by the picture's shape.</summary>
public sealed class ShineEffect : Component
{
    private const float RunSeconds = 0.6f, PauseSeconds = 3;

    /// <summary>The band's picture is so many times as wide as what it crosses.</summary>
    private const float Widths = 3;

    private float _time;

    public bool IsPlaying => Object.ActiveSelf;

    public void Play()
    {
        _time = 0;
        Move();
        Object.SetActive(true);
    }

    public void Stop() => Object.SetActive(false);

    protected override void Update()
    {
        _time = (_time + Time.UnscaledDelta) % (RunSeconds + PauseSeconds);
        Move();
    }

    private void Move() => ((Image)Object.Widget!).Crop = new(Math.Max(0, 1 - _time / RunSeconds) * (1 - 1 / Widths), 0, 1 / Widths, 1);
}
