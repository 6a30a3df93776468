namespace Festival.Game.Gacha;

/// <summary>A sticker that came out of a box. One that the player had already turns into coins.</summary>
public sealed class PuzzlePieceGachaResultCell : Component
{
    private const float SecondsToCoin = 0.8f;

    public PuzzleSticker RectPiecePart = null!;
    public SceneObject RectCoinPart = null!;
    public Text TextCoinValue = null!;
    public Sequence AnimToCoin = null!;

    private Tween? _wait;

    public void Show(int pieceId, bool isNew)
    {
        _wait?.Kill();
        RectPiecePart.Show(pieceId, isNew);
        RectPiecePart.Object.SetActive(true);
        RectCoinPart.SetActive(false);
        TextCoinValue.Value = $"x{FormatUtility.FormatMoney(MusicCollectionManager.GetPieceRefund(pieceId))}";
        if (!isNew)
            _wait = Tween.Delay(SecondsToCoin, TurnIntoCoin, unscaled: true);
    }

    protected override void OnDestroy() => _wait?.Kill();

    private void TurnIntoCoin()
    {
        RectPiecePart.Object.SetActive(false);
        RectCoinPart.SetActive(true);
        AnimToCoin.Restart();
    }
}
