namespace Festival.Game.Presentation;

public static class Swipes
{
    /// <summary>The share of the screen that a finger has to cross.</summary>
    private const float ShortestWay = 0.2f;

    /// <summary>Turns over what lies side by side.</summary>
    /// <param name="turn">Gets 1 for what follows, which comes in from the right, and -1 for what went before.</param>
    public static void OnSwipe(this Widget area, Action<int> turn) => area.DragEnded += finger =>
    {
        float way = (finger.Start.X - finger.Position.X) / CanvasRoot.Current.Size.X;
        if (MathF.Abs(way) >= ShortestWay)
            turn(MathF.Sign(way));
    };
}
