namespace Festival.Engine;

/// <summary>A surface with things on it, or, without a style, only the order in which they stand.</summary>
public class Panel : Widget
{
    /// <summary>Colours the whole surface: white leaves it as its style says.</summary>
    public Color32 Tint { get; set; } = Color32.White;
}
