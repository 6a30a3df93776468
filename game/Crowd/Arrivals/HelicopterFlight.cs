namespace Festival.Game.Crowd;

/// <summary>A flight of the helicopter along the curve on the same object, in or out.</summary>
public sealed class HelicopterFlight : Component
{
    /// <summary>What flies.</summary>
    public SceneObject Helicopter = null!;
    public float Seconds = 4;

    private SplinePath _path = null!;
    private HelicopterArt _art = null!;
    private Action? _onStopped;
    private float _time;

    protected override void Awake()
    {
        _path = (GetComponent<SplineContainer>() ?? throw new InvalidOperationException($"The flight {Object.Path} has no curve.")).CreatePath();
        _art = Helicopter.GetOrAddComponent<HelicopterArt>();
        Enabled = false;
    }

    /// <param name="onStopped">It has arrived, on the pad or out of sight.</param>
    public void Play(Action onStopped)
    {
        (_onStopped, _time, Enabled) = (onStopped, 0, true);
        Helicopter.SetActive(true);
        Place(0);
    }

    protected override void Update()
    {
        _time += Time.Delta;
        Place(_time / Seconds);
        if (_time < Seconds)
            return;
        Enabled = false;
        _onStopped?.Invoke();
    }

    private void Place(float share)
    {
        // Off and down gently.
        float eased = Ease.InOutSine.At(Math.Clamp(share, 0, 1));
        float at = eased * _path.Length;
        var place = _path.Evaluate(at);
        var way = _path.Evaluate(Math.Min(at + 0.5f, _path.Length)) - _path.Evaluate(Math.Max(0, at - 0.5f));
        _art.Fly(place, way);
    }
}
