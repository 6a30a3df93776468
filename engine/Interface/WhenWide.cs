using System.Numerics;

namespace Festival.Engine;

/// <summary>
/// What its widget is like while the window is wide. A page that uses the whole window then has
/// &lt;WhenWide Anchor="Fill Window" /&gt; on its outermost column, and its parts say how they share the room.
/// </summary>
public sealed class WhenWide : Component
{
    public Anchor? Anchor;
    public Vector2? At;
    public Length? Width;
    public Length? Height;
    public Edges? Padding;
    public Edges? Margin;
    public Arrangement? Layout;
    public int? Columns;
    public float? Gap;
    public float? Grow;

    private WhenWide? _usual;

    protected override void OnEnable()
    {
        _usual ??= new() { Anchor = Widget.Anchor, At = Widget.At, Width = Widget.Width, Height = Widget.Height, Padding = Widget.Padding, Margin = Widget.Margin, Layout = Widget.Layout, Columns = Widget.Columns, Gap = Widget.Gap, Grow = Widget.Grow };
        Session.Current.Screen.Resized += Apply;
        Apply();
    }

    protected override void OnDisable() => Session.Current.Screen.Resized -= Apply;

    private Widget Widget => Object.Widget!;

    private void Apply() => (Session.Current.Screen.IsWide ? this : _usual!).SetOn(Widget, this);

    /// <summary>Only what the other one speaks of.</summary>
    private void SetOn(Widget widget, WhenWide other)
    {
        if (other.Anchor != null)
            widget.Anchor = Anchor!.Value;
        if (other.At != null)
            widget.At = At!.Value;
        if (other.Width != null)
            widget.Width = Width!.Value;
        if (other.Height != null)
            widget.Height = Height!.Value;
        if (other.Padding != null)
            widget.Padding = Padding!.Value;
        if (other.Margin != null)
            widget.Margin = Margin!.Value;
        if (other.Layout != null)
            widget.Layout = Layout!.Value;
        if (other.Columns != null)
            widget.Columns = Columns!.Value;
        if (other.Gap != null)
            widget.Gap = Gap!.Value;
        if (other.Grow != null)
            widget.Grow = Grow!.Value;
    }
}
