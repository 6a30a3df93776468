using System.Numerics;

namespace Festival.Engine;

public abstract partial class Widget
{
    internal AlphaGroup? Group { get; set; }
    internal Canvas? Canvas { get; set; }

    /// <summary>How it was last drawn. Touches go by what the player has seen.</summary>
    internal PaintState Painted { get; set; }

    /// <summary>Where it stands on the canvas, as laid out now.</summary>
    public Rect Bounds
    {
        get
        {
            CanvasRoot.Current.LayOut();
            return (Painted with { ToCanvas = ToCanvas }).BoundsOf(Extent);
        }
    }

    /// <summary>Where something in the world carries it: beside its own offset and scale, which stay free for animations.</summary>
    internal Vector2 CarriedTo { get; set; }
    internal float CarriedScale { get; set; } = 1;

    /// <summary>Its scale with all that only plays with it for a moment.</summary>
    internal virtual Vector2 Shown => Scale;

    /// <summary>How far its children are scrolled.</summary>
    private protected virtual Vector2 Shift => Vector2.Zero;

    /// <summary>Cuts off what its children draw outside of it.</summary>
    internal virtual bool Cuts => Clip;

    /// <summary>How much its children may still reach out.</summary>
    internal virtual Vector2 CutRoom => Vector2.Zero;

    /// <summary>From its own corner to its parent's, y down.</summary>
    internal Matrix3x2 ToParent
    {
        get
        {
            var corner = Corner + new Vector2(Offset.X + CarriedTo.X, -Offset.Y - CarriedTo.Y) - (Object.Parent?.Widget is { } parent && Flows ? parent.Shift : Vector2.Zero);
            var scale = Shown * CarriedScale;
            if (Tilt == 0 && scale == Vector2.One)
                return Matrix3x2.CreateTranslation(corner);
            var center = Extent / 2;
            return Matrix3x2.CreateTranslation(-center) * Matrix3x2.CreateScale(scale) * Matrix3x2.CreateRotation(Tilt * MathF.PI / 180) * Matrix3x2.CreateTranslation(corner + center);
        }
    }

    internal Matrix3x2 ToCanvas => ToParent * (Object.Parent?.Widget?.ToCanvas ?? CanvasRoot.Current.FromTop);

    internal virtual void Paint(InterfacePainter painter, in PaintState state) { }
}
