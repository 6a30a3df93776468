using System.Numerics;

namespace Festival.Engine;

/// <summary>A track whose value, from 0 to 1, the player drags.</summary>
[TemplateElement("slider", "style=track")]
public sealed class Slider : ProgressBar
{
    /// <summary>The player moved it.</summary>
    public event Action<float>? Changed;

    /// <summary>The player let it go: the moment to save.</summary>
    public event Action<float>? Chosen;

    /// <summary>The style of what the finger holds.</summary>
    public string Knob { get; set; } = "knob";

    internal override bool TakesPress => true;
    internal override bool TakesDrag(Vector2 way) => MathF.Abs(way.X) >= MathF.Abs(way.Y);
    internal override void OnPressed(PointerEvent pointer) => Follow(pointer);
    internal override void OnDragged(PointerEvent pointer) => Follow(pointer);
    internal override void OnReleased(PointerEvent pointer, bool isTap) => Chosen?.Invoke(Value);

    internal override void Paint(InterfacePainter painter, in PaintState state)
    {
        base.Paint(painter, state);
        float size = Extent.Y * 1.5f;
        painter.Surface(state, Theme.Current.Find(Knob), new((Extent.X - Extent.Y) * Value + (Extent.Y - size) / 2, (Extent.Y - size) / 2), new(size), Color32.White);
    }

    private void Follow(PointerEvent pointer)
    {
        if (!Matrix3x2.Invert(Painted.ToCanvas, out var fromCanvas))
            return;
        float before = Value;
        Value = (Vector2.Transform(pointer.Position, fromCanvas).X - Extent.Y / 2) / MathF.Max(1, Extent.X - Extent.Y);
        if (Value != before)
            Changed?.Invoke(Value);
    }
}
