using System.Numerics;

namespace Festival.Engine;

/// <summary>A track that fills from the left.</summary>
[TemplateElement("progress", "style=track")]
public class ProgressBar : Panel
{
    private const float FillSeconds = 1;

    private Tween? _filling;
    private float _value, _goal;
    private bool _isSeen;

    /// <summary>From 0 to 1.</summary>
    public float Value
    {
        get => _value;
        set
        {
            _filling?.Kill();
            _value = _goal = Math.Clamp(value, 0, 1);
        }
    }

    /// <summary>The style of the filled part.</summary>
    public string Bar { get; set; } = "bar";

    /// <summary>Fills up to a value before the player's eyes. Less than before, or what nobody has seen yet, shows at once.</summary>
    public void FillTo(float value)
    {
        value = Math.Clamp(value, 0, 1);
        if (value == _goal)
            return;
        if (!_isSeen || value < _value)
        {
            Value = value;
            return;
        }
        _filling?.Kill();
        _goal = value;
        _filling = Tween.Float(_value, value, FillSeconds, share => _value = share, Ease.InOutQuad, unscaled: true);
    }

    protected override void OnEnable() => _isSeen = false;

    internal override void Paint(InterfacePainter painter, in PaintState state)
    {
        _isSeen = true;
        base.Paint(painter, state);
        if (Value <= 0)
            return;
        var room = Extent - new Vector2(Padding.Width, Padding.Height);
        // Its ends stay round, so it begins as wide as high. From there every bit can be seen to fill it.
        painter.Surface(state, Theme.Current.Find(Bar), new(Padding.Left, Padding.Top), room with { X = room.Y + (room.X - room.Y) * Value }, Color32.White);
    }
}
