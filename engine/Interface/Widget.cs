using System.Numerics;

namespace Festival.Engine;

/// <summary>
/// Something that stands on the canvas. Its children flow in a column, row or grid; those with an <see cref="Anchor"/>
/// lie over it instead. The template says where things are and how they look, code only what they show.
/// </summary>
public abstract partial class Widget : Component
{
    // What decides its place: every change lets the canvas be laid out again.
    public Length Width { get; set => Change(ref field, value); } = Length.Auto;
    public Length Height { get; set => Change(ref field, value); } = Length.Auto;
    public float MinWidth { get; set => Change(ref field, value); }
    public float MaxHeight { get; set => Change(ref field, value); } = float.PositiveInfinity;
    public Edges Margin { get; set => Change(ref field, value); }
    public Edges Padding { get; set => Change(ref field, value); }
    public Arrangement Layout { get; set => Change(ref field, value); }
    public int Columns { get; set => Change(ref field, value); } = 1;

    /// <summary>A grid takes further columns as long as each keeps this width.</summary>
    public float ColumnWidth { get; set => Change(ref field, value); } = float.PositiveInfinity;

    public float Gap { get; set => Change(ref field, value); }
    public Align Align { get; set => Change(ref field, value); }
    public Justify Justify { get; set => Change(ref field, value); }

    /// <summary>Its share of the space that its row or column has left.</summary>
    public float Grow { get; set => Change(ref field, value); }

    /// <summary>Where it stands across its row or column, when not as its siblings do.</summary>
    public Align Self { get; set => Change(ref field, value); }

    public Anchor Anchor { get; set => Change(ref field, value); }

    /// <summary>How far an anchored widget stands from its anchor, y up.</summary>
    public Vector2 At { get; set => Change(ref field, value); }

    // What moves it without moving others: for animations, and cheap to set each frame.
    public Vector2 Offset { get; set; }
    public Vector2 Scale { get; set; } = Vector2.One;

    /// <summary>Degrees, turning clockwise.</summary>
    public float Tilt { get; set; }

    public float Alpha { get; set; } = 1;

    /// <summary>From 0, in colour, to 1, without.</summary>
    public float Grey { get; set; }

    public Touch Touch { get; set; }

    /// <summary>Cuts off what its children draw outside of it.</summary>
    public bool Clip { get; set; }

    /// <summary>Switched on itself and in all that holds it.</summary>
    public bool Visible => Object.IsActive;

    public void SetActive(bool active) => Object.SetActive(active);

    protected void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        MarkLayout();
    }
}
