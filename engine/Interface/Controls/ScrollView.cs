using System.Numerics;

namespace Festival.Engine;

/// <summary>A window on content that is larger than itself. Goes on sliding after a swing, and springs back at the ends.</summary>
[TemplateElement("scroll")]
public class ScrollView : Panel
{
    /// <summary>Shares of speed and of an overstretch that are left after a second.</summary>
    private const float SlideLeft = 0.05f, StretchLeft = 0.00001f;

    private const float Overhang = 24;
    private const float WheelStep = 220, WheelSeconds = 0.25f, SlowestSlide = 20;

    private float _position, _speed;
    private float _from, _to, _time, _seconds;
    private Ease _ease;
    private bool _isHeld;

    /// <summary>The player or the game moved the content.</summary>
    public event Action? Scrolled;

    /// <summary>The content lies in a row and is scrolled sideways.</summary>
    public bool Sideways => Layout == Arrangement.Row;

    /// <summary>How far the content is scrolled from its start, in canvas units.</summary>
    public float Position
    {
        get => _position;
        set
        {
            Stop();
            Move(value);
        }
    }

    /// <summary>The same from 0 to 1.</summary>
    public float NormalizedPosition
    {
        get => Range > 0 ? _position / Range : 0;
        set => Position = value * Range;
    }

    /// <summary>How far it can be scrolled.</summary>
    public float Range { get; private protected set; }

    internal override bool CatchesTouches => Touch == Touch.Auto && Range > 0 || base.CatchesTouches;

    private protected override Vector2 Shift => Sideways ? new(_position, 0) : new(0, _position);

    internal override bool Cuts => Clip || Range > 0;

    // Shadows and badges of the cells live beside them.
    internal override Vector2 CutRoom => Sideways ? new(0, Overhang) : new(Overhang, 0);

    /// <summary>The visible stretch of the content.</summary>
    private protected float Window => Sideways ? Extent.X - Padding.Width : Extent.Y - Padding.Height;

    public void ScrollTo(float position, float seconds = 0, Ease ease = Ease.OutCubic)
    {
        CanvasRoot.Current.LayOut();
        position = Math.Clamp(position, 0, Range);
        if (seconds <= 0)
            Position = position;
        else
            (_from, _to, _time, _seconds, _ease, _speed) = (_position, position, 0, seconds, ease, 0);
    }

    /// <summary>Scrolls just so far that the whole widget shows.</summary>
    public void ScrollTo(Widget widget, float seconds = 0)
    {
        CanvasRoot.Current.LayOut();
        var corner = Vector2.Zero;
        for (var at = widget; at != null && at != this; at = at.Object.Parent?.Widget)
            corner += at.Corner;
        float start = Sideways ? corner.X - Padding.Left : corner.Y - Padding.Top, length = Sideways ? widget.Extent.X : widget.Extent.Y;
        if (start < _position || length > Window)
            ScrollTo(start, seconds);
        else if (start + length > _position + Window)
            ScrollTo(start + length - Window, seconds);
    }

    /// <summary>Ends a slide: a finger rests on it.</summary>
    internal void Stop() => (_speed, _seconds) = (0, 0);

    internal void Turn(float wheel) => ScrollTo((_seconds > 0 ? _to : _position) - wheel * WheelStep, WheelSeconds);

    internal override bool TakesDrag(Vector2 way) => Range > 0 && MathF.Abs(way.X) > MathF.Abs(way.Y) == Sideways || base.TakesDrag(way);

    internal override void OnDragged(PointerEvent pointer)
    {
        _isHeld = true;
        float step = Sideways ? -pointer.Delta.X : pointer.Delta.Y;
        // Beyond its ends the content follows ever more slowly.
        float stretch = MathF.Max(-_position, _position - Range);
        if (stretch > 0)
            step *= MathF.Max(0, 0.5f - stretch / Window);
        Move(_position + step);
        if (Time.UnscaledDelta > 0)
            _speed = _speed / 2 + step / Time.UnscaledDelta / 2;
        base.OnDragged(pointer);
    }

    internal override void OnDragEnded(PointerEvent pointer)
    {
        _isHeld = false;
        base.OnDragEnded(pointer);
    }

    protected override void OnDisable()
    {
        _isHeld = false;
        Stop();
    }

    protected override void Update()
    {
        float delta = Time.UnscaledDelta, end = Math.Clamp(_position, 0, Range);
        if (_isHeld)
            return;
        if (_seconds > 0)
        {
            _time = MathF.Min(_time + delta, _seconds);
            float progress = _ease.At(_time / _seconds);
            if (_time >= _seconds)
                _seconds = 0;
            Move(_from + (_to - _from) * progress);
        }
        else if (end != _position)
        {
            _speed = 0;
            float stretch = (_position - end) * MathF.Pow(StretchLeft, delta);
            Move(MathF.Abs(stretch) < 0.5f ? end : end + stretch);
        }
        else if (_speed != 0)
        {
            Move(_position + _speed * delta);
            _speed *= MathF.Pow(SlideLeft, delta);
            if (MathF.Abs(_speed) < SlowestSlide)
                _speed = 0;
        }
    }

    private protected override void ArrangeContent()
    {
        var room = Extent - new Vector2(Padding.Width, Padding.Height);
        var (wish, _) = Flow.Measure(this, room);
        Flow.Arrange(this, new(Padding.Left, Padding.Top), Sideways ? room with { X = MathF.Max(room.X, wish.X) } : room with { Y = MathF.Max(room.Y, wish.Y) });
        SetContent(Sideways ? wish.X : wish.Y);
    }

    /// <summary>Tells how long the content is.</summary>
    private protected void SetContent(float length)
    {
        Range = MathF.Max(0, length - Window);
        if (!_isHeld && _position > Range)
            _position = Range;
    }

    private protected virtual void OnMoved() { }

    private void Move(float position)
    {
        if (_position == position)
            return;
        _position = position;
        OnMoved();
        Scrolled?.Invoke();
    }
}
