using System.Numerics;

namespace Festival.Engine;

/// <summary>Puts one object where a track wants it, seen from where it stood before anything played.</summary>
internal sealed class SequencePose
{
    private readonly SceneObject _target;
    private readonly Vector3 _place, _scale;
    private readonly Quaternion _rotation;
    private readonly Vector2 _offset, _widgetScale;
    private readonly float _tilt, _alpha, _grey;
    private readonly bool _isActive;

    public SequencePose(SceneObject target)
    {
        _target = target;
        (_place, _scale, _rotation, _isActive) = (target.LocalPosition, target.LocalScale, target.LocalRotation, target.ActiveSelf);
        if (target.Widget is { } widget)
            (_offset, _widgetScale, _tilt, _alpha, _grey) = (widget.Offset, widget.Scale, widget.Tilt, widget.Alpha, widget.Grey);
    }

    public SceneObject Target => _target;

    public void Set(SequenceProperty property, float value)
    {
        if (!_target.IsAlive)
            return;
        if (property == SequenceProperty.Active)
            _target.SetActive(value >= 0.5f);
        else if (_target.Widget is { } widget)
            Set(widget, property, value);
        else
            SetPlace(property, value);
    }

    /// <summary>Back to where it stood.</summary>
    public void Reset(SequenceProperty property) =>
        Set(property, property == SequenceProperty.Active ? _isActive ? 1 : 0 : SequenceTrack.RestOf(property));

    private void Set(Widget widget, SequenceProperty property, float value)
    {
        switch (property)
        {
            case SequenceProperty.X: widget.Offset = widget.Offset with { X = _offset.X + value }; break;
            case SequenceProperty.Y: widget.Offset = widget.Offset with { Y = _offset.Y + value }; break;
            case SequenceProperty.Scale: widget.Scale = _widgetScale * value; break;
            case SequenceProperty.ScaleX: widget.Scale = widget.Scale with { X = _widgetScale.X * value }; break;
            case SequenceProperty.ScaleY: widget.Scale = widget.Scale with { Y = _widgetScale.Y * value }; break;
            case SequenceProperty.Turn: widget.Tilt = _tilt + value; break;
            case SequenceProperty.Alpha: widget.Alpha = _alpha * value; break;
            case SequenceProperty.Grey: widget.Grey = _grey + value; break;
            case SequenceProperty.Fill when widget is Image image: image.FillAmount = value; break;
            case SequenceProperty.Fill when widget is ProgressBar bar: bar.Value = value; break;
        }
    }

    private void SetPlace(SequenceProperty property, float value)
    {
        switch (property)
        {
            case SequenceProperty.X: _target.LocalPosition = _target.LocalPosition with { X = _place.X + value }; break;
            case SequenceProperty.Y: _target.LocalPosition = _target.LocalPosition with { Y = _place.Y + value }; break;
            case SequenceProperty.Z: _target.LocalPosition = _target.LocalPosition with { Z = _place.Z + value }; break;
            case SequenceProperty.Scale: _target.LocalScale = _scale * value; break;
            case SequenceProperty.ScaleX: _target.LocalScale = _target.LocalScale with { X = _scale.X * value }; break;
            case SequenceProperty.ScaleY: _target.LocalScale = _target.LocalScale with { Y = _scale.Y * value }; break;
            case SequenceProperty.Turn:
                _target.LocalRotation = _rotation * Quaternion.CreateFromAxisAngle(Vector3.UnitY, value * MathF.PI / 180);
                break;
        }
    }
}
