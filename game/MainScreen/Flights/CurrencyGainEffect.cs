namespace Festival.Game.MainScreen;

/// <summary>A handful of icons that burst out where something was earned and gather where it is counted.</summary>
public sealed class CurrencyGainEffect : Component
{
    private const float FlightSeconds = 0.7f, Interval = 0.04f, BurstRadius = 230;
    private const float BumpScale = 1.25f, BumpSeconds = 0.18f;

    /// <summary>Neighbours in the row never start in the same direction.</summary>
    private const float GoldenAngle = 2.4f;

    public List<Image> Icons = null!;

    private Vector2 _from, _to;
    private SceneObject _target = null!;
    private Action? _onDataChange, _onEffectFinish;
    private float _time;
    private int _landed;

    public bool IsFlying { get; private set; }

    /// <param name="from">On the canvas.</param>
    /// <param name="onDataChange">The first icon has arrived.</param>
    /// <param name="onEffectFinish">All of them have.</param>
    public void Play(string icon, Vector2 from, SceneObject target, Action onDataChange, Action? onEffectFinish)
    {
        (_from, _target, _onDataChange, _onEffectFinish) = (from, target, onDataChange, onEffectFinish);
        (_time, _landed, IsFlying) = (0, 0, true);
        foreach (var image in Icons)
            image.Source = icon;
        Object.SetActive(true);
        Place();
    }

    protected override void Update()
    {
        _time += Time.UnscaledDelta;
        Place();
        while (_landed < Icons.Count && ProgressOf(_landed) >= 1)
            Land();
        if (_landed < Icons.Count)
            return;
        IsFlying = false;
        Object.SetActive(false);
        _onEffectFinish?.Invoke();
    }

    private void Land()
    {
        if (_landed++ == 0)
            _onDataChange?.Invoke();
        if (_target.Exists() && _target.Widget is { } counter)
            Tween.Float(BumpScale, 1, BumpSeconds, scale => counter.Scale = new(scale), unscaled: true);
    }

    private void Place()
    {
        var middle = CanvasRoot.Current.Size / 2;
        // The counter may still be coming in.
        if (_target.Exists())
            _to = FlyItemHelper.PlaceOf(_target);
        for (int i = 0; i < Icons.Count; i++)
        {
            float progress = ProgressOf(i);
            var icon = Icons[i];
            icon.Alpha = progress is >= 0 and < 1 ? 1 : 0;
            icon.Scale = new(Math.Clamp(0.5f + 3 * progress, 0.5f, 1));
            var (sin, cos) = MathF.SinCos(i * GoldenAngle);
            var burst = _from + new Vector2(cos, sin) * BurstRadius;
            // Slowly out of the burst, then ever faster to the counter.
            float way = MathF.Pow(Math.Clamp(progress, 0, 1), 1.6f);
            icon.Offset = Vector2.Lerp(Vector2.Lerp(_from, burst, way), Vector2.Lerp(burst, _to, way), way) - middle;
        }
    }

    private float ProgressOf(int icon) => (_time - icon * Interval) / FlightSeconds;
}
