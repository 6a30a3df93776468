namespace Festival.Engine;

/// <summary>The mark of something to collect or do. Switch it with <see cref="Widget.SetActive"/>.</summary>
public sealed class RedDot : Panel
{
    public float Size { get; set => Change(ref field, value); } = 36;
}
