namespace Festival.Engine;

/// <summary>A surface with things on it, or, without a style, only the order in which they stand.</summary>
[TemplateElement("panel"), TemplateElement("column"), TemplateElement("row", "layout=row"), TemplateElement("grid", "layout=grid columns=2")]
[TemplateElement("page", "anchor=fill touch=block", typeof(AlphaGroup))]
public class Panel : Widget
{
    /// <summary>Colours the whole surface: white leaves it as its style says.</summary>
    public Color32 Tint { get; set; } = Color32.White;

    internal override void Paint(InterfacePainter painter, in PaintState state)
    {
        if (Look is { HasSurface: true } look)
            painter.Surface(state, look, default, Extent, Tint);
    }
}
