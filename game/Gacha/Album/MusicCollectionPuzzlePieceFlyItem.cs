namespace Festival.Game.Gacha;

/// <summary>A sticker on its way between the tray and its picture, as large as on the picture.</summary>
public sealed class MusicCollectionPuzzlePieceFlyItem : Component
{
    private const float TrayScale = 0.48f, LiftSeconds = 0.12f, FadeSeconds = 0.7f;

    public Image outLine = null!;
    public Image pic = null!;

    /// <summary>Its rim glows where it may be let go.</summary>
    public Image Light = null!;
    public Sequence FXUI_ExploStar = null!;

    /// <summary>How large the picture is shown.</summary>
    public float Size = 1;

    private Tween? _way, _size, _fade;

    private Widget Widget => Object.Widget!;

    /// <summary>From the middle of the page, on which it is anchored.</summary>
    private Vector2 Middle => Object.Parent!.Widget!.Bounds.Center;

    public void SetData(MusicCollectionPuzzlePieceModel piece)
    {
        Hide();
        PuzzleSticker.Cut(piece.PuzzlePieceInfo, pic, outLine);
        Light.Source = $"pieceRim{piece.Cell}";
    }

    /// <summary>Appears in the tray and grows.</summary>
    public void Lift(Vector2 place)
    {
        Hide();
        Object.SetActive(true);
        MoveTo(place);
        Resize(TrayScale * Size, Size, LiftSeconds);
    }

    public void MoveTo(Vector2 place) => Widget.Offset = place - Middle;

    public void Fly(Vector2 place, float seconds, Action onArrived)
    {
        Vector2 from = Widget.Offset, to = place - Middle;
        _way = Tween.Float(0, 1, seconds, share => Widget.Offset = Vector2.Lerp(from, to, share), Ease.InOutSine, unscaled: true).OnComplete(onArrived);
    }

    /// <summary>The same, back into the tray.</summary>
    public void FlyBack(Vector2 place, float seconds, Action onArrived)
    {
        ShowDragHightLight(false);
        Resize(Widget.Scale.X, TrayScale * Size, seconds);
        Fly(place, seconds, onArrived);
    }

    public void ShowDragHightLight(bool isShown)
    {
        Light.Alpha = 1;
        Light.SetActive(isShown);
    }

    /// <summary>It sticks: stars jump out, and its glow goes.</summary>
    public void WhiteFadeToZero()
    {
        ShowDragHightLight(true);
        FXUI_ExploStar.Restart();
        _fade = Tween.Float(1, 0, FadeSeconds, alpha => Light.Alpha = alpha, Ease.InOutSine, unscaled: true).OnComplete(Hide);
    }

    public void Hide()
    {
        _way?.Kill();
        _size?.Kill();
        _fade?.Kill();
        FXUI_ExploStar.Reset();
        Light.SetActive(false);
        Object.SetActive(false);
    }

    private void Resize(float from, float to, float seconds)
    {
        _size?.Kill();
        _size = Tween.Float(from, to, seconds, size => Widget.Scale = new(size), unscaled: true);
    }
}
