using System.Numerics;

namespace Festival.Engine;

public enum FillDirection { None, Right, Left, Up, Down }

/// <summary>An icon of the theme, a picture of the content, or what a camera sees.</summary>
[TemplateElement("image")]
public sealed class Image : Widget
{
    private const int MosaicColumns = 12;

    /// <summary>The picture's name. An unknown one shows nothing.</summary>
    [ContentName("sprite")]
    public string? Source
    {
        get => Sprite?.Name;
        set => Sprite = value == null ? null : Assets.Load<Sprite>(value);
    }

    public Sprite? Sprite { get; set; }

    /// <summary>A picture of its own, instead of a sprite: it fills the box, cut where its shape differs.</summary>
    public Texture? Texture { get; set; }

    /// <summary>Shown in a square this large, when neither width nor height are given.</summary>
    public float Size { get; set => Change(ref field, value); } = 64;

    public Color32 Tint { get; set; } = Color32.White;

    /// <summary>Cuts the picture with corners of this radius; it then fills the whole box.</summary>
    public float Round { get; set; }

    public float Zoom { get; set; } = 1;

    /// <summary>With <see cref="Round"/>: leaves no part of the box empty, and is cut where its shape differs.</summary>
    public bool Covers { get; set; }

    /// <summary>Moves the picture down inside its box, as a share of its height.</summary>
    public float Dy { get; set; }

    public bool Flip { get; set; }

    /// <summary>The part of the picture that is shown, in shares from its bottom left: a piece of a puzzle.</summary>
    public Rect Crop { get; set; } = Rect.Unit;

    /// <summary>A sprite of the same atlas whose shape cuts this one.</summary>
    [ContentName("sprite")]
    public string? Mask
    {
        get => _mask?.Name;
        set => _mask = value == null ? null : Assets.Load<Sprite>(value);
    }

    private Sprite? _mask;

    /// <summary>Shows only a part, growing in this direction with <see cref="FillAmount"/>.</summary>
    public FillDirection FillDirection { get; set; }

    public float FillAmount { get; set => field = Math.Clamp(value, 0, 1); } = 1;

    /// <summary>How far the picture has come out of coloured tiles; at 1 it is whole. A motion drives it.</summary>
    public float Mosaic { get; set; } = 1;

    /// <summary>Where the first tile turns up, in shares of the picture from its bottom left.</summary>
    public Vector2 MosaicFrom { get; set; } = new(0.5f);

    private protected override (Vector2 Wish, float Least) MeasureContent(Vector2 available) => (new(Size), Size);

    internal override void Paint(InterfacePainter painter, in PaintState state)
    {
        if (Texture != null)
            PaintTexture(painter, state, Texture);
        else if (Sprite != null)
            PaintSprite(painter, state, Sprite);
    }

    private void PaintTexture(InterfacePainter painter, in PaintState state, Texture texture)
    {
        float shape = texture.Width * Crop.Width / (texture.Height * Crop.Height), box = Extent.X / Extent.Y;
        var half = new Vector2(shape > box ? box / shape : 1, shape > box ? 1 : shape / box) / (2 * Zoom) * Crop.Size;
        var middle = new Vector2(Crop.X, 1 - Crop.Top) + new Vector2(0.5f, 0.5f + Dy) * Crop.Size;
        Draw(painter, state, texture, Vector2.Zero, Extent, middle - half, middle + half);
    }

    private void PaintSprite(InterfacePainter painter, in PaintState state, Sprite sprite)
    {
        var size = new Vector2(sprite.Width, sprite.Height) * Crop.Size;
        var scale = Extent / size;
        size *= (Covers ? MathF.Max(scale.X, scale.Y) : MathF.Min(scale.X, scale.Y)) * Zoom;
        var corner = (Extent - size) / 2 + new Vector2(0, Dy * Extent.Y);
        Vector2 first = new(sprite.U0, sprite.V0), whole = new Vector2(sprite.U1, sprite.V1) - first;
        Draw(painter, state, sprite.Texture, corner, size, first + whole * new Vector2(Crop.X, 1 - Crop.Top), first + whole * new Vector2(Crop.Right, 1 - Crop.Y));
    }

    private void Draw(InterfacePainter painter, in PaintState state, Texture texture, Vector2 corner, Vector2 size, Vector2 topLeft, Vector2 bottomRight)
    {
        var (from, to) = FilledPart();
        if (Round > 0)
            (from, to) = (Vector2.Max(from, -corner / size), Vector2.Min(to, (Extent - corner) / size));
        var uv = bottomRight - topLeft;
        var (first, last) = (topLeft + uv * from, topLeft + uv * to);
        if (_mask != null && _mask.Texture == texture)
        {
            painter.CutPicture(state, texture, corner + size / 2, size / 2, topLeft, bottomRight, new(_mask.U0, _mask.V0), new(_mask.U1, _mask.V1), Tint);
            return;
        }
        if (Mosaic < 1)
        {
            var place = (new Vector2(0.5f) - new Vector2(MosaicFrom.X, 1 - MosaicFrom.Y)) * size;
            painter.Mosaic(state, texture, corner + size / 2, size / 2, topLeft, bottomRight, place, Extent.X / MosaicColumns, Mosaic, Tint);
            return;
        }
        if (Flip)
            (first.X, last.X) = (last.X, first.X);
        painter.Picture(state, texture, corner + size * (from + to) / 2, size * (to - from) / 2, first, last, Extent / 2, Extent / 2, Round, Tint);
    }

    /// <summary>What a filled picture shows, as shares of it from the top left.</summary>
    private (Vector2 From, Vector2 To) FilledPart() => FillDirection switch
    {
        FillDirection.Right => (Vector2.Zero, new(FillAmount, 1)),
        FillDirection.Left => (new(1 - FillAmount, 0), Vector2.One),
        FillDirection.Up => (new(0, 1 - FillAmount), Vector2.One),
        FillDirection.Down => (Vector2.Zero, new(1, FillAmount)),
        _ => (Vector2.Zero, Vector2.One),
    };
}
