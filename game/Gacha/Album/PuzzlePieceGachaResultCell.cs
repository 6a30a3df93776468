namespace Festival.Game.Gacha;

/// <summary>A sticker that came out of a box. One that the player had already turns into coins.</summary>
public sealed class PuzzlePieceGachaResultCell : Component
{
    private const float SecondsToCoin = 0.8f;

    public PuzzleSticker RectPiecePart = null!;
    public SceneObject RectCoinPart = null!;
    public Text TextCoinValue = null!;

    /// <summary>The picture that it belongs to, and how many of its stickers the player has now.</summary>
    public Text TextPicture = null!;
    public ProgressBar SliderPicture = null!;
    public Text TextOwned = null!;
    public List<Image> Stars = null!;
    public Sequence AnimToCoin = null!;

    private Tween? _wait;

    public void Show(int pieceId, bool isNew)
    {
        _wait?.Kill();
        RectPiecePart.Show(pieceId, isNew);
        RectPiecePart.Object.SetActive(true);
        RectCoinPart.SetActive(false);
        var album = App.Instance.MusicCollectionManager;
        var piece = TableManager.Tables.TbMusicCollectionPuzzlePiece.Get(pieceId);
        var picture = TableManager.Tables.TbMusicCollectionPuzzlePiece.DataList.FindAll(other => other.PuzzleId == piece.PuzzleId);
        PuzzleSticker.Rate(piece, Stars);
        int owned = picture.Count(other => album.IsPieceOwned(other.Id));
        TextPicture.Value = UiUtility.GetText(TableManager.Tables.TbMusicCollectionPuzzle.Get(piece.PuzzleId).IdtName);
        SliderPicture.Value = (float)owned / picture.Count;
        TextOwned.Value = FormatUtility.FormatProgress(owned, picture.Count);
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
