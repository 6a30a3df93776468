using System.Numerics;

namespace Festival.Engine;

/// <summary>
/// Puts one object where a track wants it, seen from where it stands without any animation. All animations of an object
/// share this, so one may begin while another is under way, and the game may move the object between them.
/// </summary>
internal sealed class SequencePose
{
    private static readonly int PropertyCount = Enum.GetValues<SequenceProperty>().Length;

    private readonly SceneObject _target;
    private readonly float[] _rest = new float[PropertyCount];
    private readonly float[] _written = new float[PropertyCount];
    private readonly bool _isActive;
    private float _turn;

    public SequencePose(SceneObject target)
    {
        (_target, _isActive) = (target, target.ActiveSelf);
        Array.Fill(_written, float.NaN);
    }

    public void Set(SequenceProperty property, float value)
    {
        if (!_target.IsAlive)
            return;
        switch (property)
        {
            case SequenceProperty.Active:
                _target.SetActive(value >= 0.5f);
                break;
            case SequenceProperty.Fill when _target.Widget is Image image:
                image.FillAmount = value;
                break;
            case SequenceProperty.Fill when _target.Widget is ProgressBar bar:
                bar.Value = value;
                break;
            case SequenceProperty.Mosaic when _target.Widget is Image image:
                image.Mosaic = value;
                break;
            case SequenceProperty.Turn when _target.Widget == null:
                _target.LocalRotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitY, (value - _turn) * MathF.PI / 180);
                _turn = value;
                break;
            case SequenceProperty.Scale:
                Write(SequenceProperty.ScaleX, value);
                Write(SequenceProperty.ScaleY, value);
                // The third way of things in the world.
                Write(SequenceProperty.Scale, value);
                break;
            default:
                Write(property, value);
                break;
        }
    }

    /// <summary>Back to where it stood.</summary>
    public void Reset(SequenceProperty property) =>
        Set(property, property == SequenceProperty.Active ? _isActive ? 1 : 0 : SequenceTrack.RestOf(property));

    private void Write(SequenceProperty property, float value)
    {
        int slot = (int)property;
        float now = Read(property);
        // Somebody else has moved it since.
        if (now != _written[slot])
            _rest[slot] = now;
        float written = SequenceTrack.RestOf(property) == 0 ? _rest[slot] + value : _rest[slot] * value;
        _written[slot] = written;
        if (_target.Widget is { } widget)
            Write(widget, property, written);
        else
            WritePlace(property, written);
    }

    private float Read(SequenceProperty property) => _target.Widget is { } widget
        ? property switch
        {
            SequenceProperty.X => widget.Offset.X,
            SequenceProperty.Y => widget.Offset.Y,
            SequenceProperty.ScaleX => widget.Scale.X,
            SequenceProperty.ScaleY => widget.Scale.Y,
            SequenceProperty.Turn => widget.Tilt,
            SequenceProperty.Alpha => widget.Alpha,
            SequenceProperty.Grey => widget.Grey,
            _ => 0,
        }
        : property switch
        {
            SequenceProperty.X => _target.LocalPosition.X,
            SequenceProperty.Y => _target.LocalPosition.Y,
            SequenceProperty.Z => _target.LocalPosition.Z,
            SequenceProperty.ScaleX => _target.LocalScale.X,
            SequenceProperty.ScaleY => _target.LocalScale.Y,
            SequenceProperty.Scale => _target.LocalScale.Z,
            _ => 0,
        };

    private static void Write(Widget widget, SequenceProperty property, float value)
    {
        switch (property)
        {
            case SequenceProperty.X: widget.Offset = widget.Offset with { X = value }; break;
            case SequenceProperty.Y: widget.Offset = widget.Offset with { Y = value }; break;
            case SequenceProperty.ScaleX: widget.Scale = widget.Scale with { X = value }; break;
            case SequenceProperty.ScaleY: widget.Scale = widget.Scale with { Y = value }; break;
            case SequenceProperty.Turn: widget.Tilt = value; break;
            case SequenceProperty.Alpha: widget.Alpha = value; break;
            case SequenceProperty.Grey: widget.Grey = value; break;
        }
    }

    private void WritePlace(SequenceProperty property, float value)
    {
        switch (property)
        {
            case SequenceProperty.X: _target.LocalPosition = _target.LocalPosition with { X = value }; break;
            case SequenceProperty.Y: _target.LocalPosition = _target.LocalPosition with { Y = value }; break;
            case SequenceProperty.Z: _target.LocalPosition = _target.LocalPosition with { Z = value }; break;
            case SequenceProperty.ScaleX: _target.LocalScale = _target.LocalScale with { X = value }; break;
            case SequenceProperty.ScaleY: _target.LocalScale = _target.LocalScale with { Y = value }; break;
            case SequenceProperty.Scale: _target.LocalScale = _target.LocalScale with { Z = value }; break;
        }
    }
}
