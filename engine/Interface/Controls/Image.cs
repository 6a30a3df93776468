namespace Festival.Engine;

public enum FillDirection { None, Right, Left, Up, Down }

/// <summary>An icon of the theme, a picture of the content, or a plain colour.</summary>
public sealed class Image : Widget
{
    /// <summary>The picture's name. An unknown one shows nothing.</summary>
    public string? Source
    {
        get => Sprite?.Name;
        set => Sprite = value == null ? null : Assets.Load<Sprite>(value);
    }

    public Sprite? Sprite { get; set; }

    /// <summary>Shown in a square this large, when neither width nor height are given.</summary>
    public float Size { get; set => Change(ref field, value); } = 64;

    public Color32 Tint { get; set; } = Color32.White;

    /// <summary>Cuts the picture with corners of this radius; it then fills the whole box.</summary>
    public float Round { get; set; }

    public float Zoom { get; set; } = 1;

    /// <summary>Moves the picture down inside its box, as a share of its height.</summary>
    public float Dy { get; set; }

    public bool Flip { get; set; }

    /// <summary>Shows only a part, growing in this direction with <see cref="FillAmount"/>.</summary>
    public FillDirection FillDirection { get; set; }

    public float FillAmount { get; set => field = Math.Clamp(value, 0, 1); } = 1;
}
