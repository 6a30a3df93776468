using System.Numerics;

namespace Festival.Engine;

/// <summary>A track that fills from the left.</summary>
[TemplateElement("progress", "style=track")]
public class ProgressBar : Panel
{
    /// <summary>From 0 to 1.</summary>
    public float Value { get; set => field = Math.Clamp(value, 0, 1); }

    /// <summary>The style of the filled part.</summary>
    public string Bar { get; set; } = "bar";

    internal override void Paint(InterfacePainter painter, in PaintState state)
    {
        base.Paint(painter, state);
        if (Value <= 0)
            return;
        var room = Extent - new Vector2(Padding.Width, Padding.Height);
        // Never narrower than high: its ends stay round.
        painter.Surface(state, Theme.Current.Find(Bar), new(Padding.Left, Padding.Top), room with { X = MathF.Max(room.Y, room.X * Value) }, Color32.White);
    }
}
