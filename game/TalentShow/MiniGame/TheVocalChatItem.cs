namespace Festival.Game.TalentShow;

/// <summary>What somebody in the audience says.</summary>
public sealed class TheVocalChatItem : Component
{
    private const float MoveSeconds = 0.318f;

    public AlphaGroup CanvasGroupChatItem = null!;
    public Text TextName = null!;
    public Text TextContent = null!;
    public Sequence AnimIn = null!;

    private Tween? _move;

    public void Say(string name, string content)
    {
        (TextName.Value, TextContent.Value) = (name, content);
        _move?.Kill();
        Place(0, 1);
        Object.SetActive(true);
        AnimIn.Restart();
    }

    /// <summary>Somebody else has said something.</summary>
    public void MoveTo(float height, float alpha)
    {
        _move?.Kill();
        var (from, faded) = (Object.Widget!.At.Y, CanvasGroupChatItem.Alpha);
        _move = Tween.Float(0, 1, MoveSeconds, share => Place(float.Lerp(from, height, share), float.Lerp(faded, alpha, share)), Ease.InOutQuad, unscaled: true);
    }

    private void Place(float height, float alpha)
    {
        Object.Widget!.At = Object.Widget.At with { Y = height };
        CanvasGroupChatItem.Alpha = alpha;
    }
}
