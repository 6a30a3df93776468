namespace Festival.Game.Gacha;

/// <summary>A sticker's place in the tray. Those that are not stuck in yet can be taken out.</summary>
public sealed class MusicCollectionPuzzlePieceOpItem : Component
{
    public SceneObject Highlight = null!;
    public SceneObject HaveArea = null!;
    public PuzzleSticker puzzlePieceCell = null!;
    public SceneObject ImgPlaced = null!;
    public SceneObject Piece = null!;
    public Button BtnExchange = null!;

    public MusicCollectionPuzzlePieceModel PieceModel { get; private set; } = null!;

    public void SetData(MusicCollectionPuzzlePieceModel piece)
    {
        PieceModel = piece;
        puzzlePieceCell.Show(piece.PieceId, isNew: false);
        puzzlePieceCell.ImgHighLight.SetActive(piece.CheckIsCanOp);
        Highlight.SetActive(piece.CheckIsCanOp);
        HaveArea.SetActive(piece.IsHavePiece);
        Piece.SetActive(!piece.IsHavePiece);
        ImgPlaced.SetActive(piece.CheckIsisComplete);
    }

    /// <summary>The sticker is on its way.</summary>
    public void Empty()
    {
        HaveArea.SetActive(false);
        Highlight.SetActive(false);
    }

    protected override void Awake() => BtnExchange.OnTap(OnExchangeClick);

    private void OnExchangeClick() => MusicCollectionPuzzlePieceExchangePage.Open(PieceModel);
}
