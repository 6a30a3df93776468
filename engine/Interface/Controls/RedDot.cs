using System.Numerics;

namespace Festival.Engine;

/// <summary>The mark of something to collect or do. Switch it with <see cref="Widget.SetActive"/>.</summary>
[TemplateElement("dot")]
public sealed class RedDot : Panel
{
    public float Size { get; set => Change(ref field, value); } = 36;

    private protected override (Vector2 Wish, float Least) MeasureContent(Vector2 available) => (new(Size), Size);
    internal override bool CatchesTouches => Touch == Touch.Block;
}
