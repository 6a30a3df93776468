namespace Festival.Game.Gacha;

/// <summary>One sticker with its stars, cut out of its picture.</summary>
public sealed class PuzzleSticker : Component
{
    private const int Columns = 3;

    public Image ImgHighLight = null!;
    public Image ImgShadow = null!;
    public Image ImgPoster = null!;
    public SceneObject ImgNewMark = null!;
    public List<Image> Stars = [];

    public void Show(int pieceId, bool isNew)
    {
        var piece = TableManager.Tables.TbMusicCollectionPuzzlePiece.Get(pieceId);
        int place = piece.Index - 1, column = place % Columns, row = place / Columns;
        ImgHighLight.Source = $"pieceRim{place}";
        ImgShadow.Source = $"pieceWhite{place}";
        ImgPoster.Source = TableManager.Tables.TbMusicCollectionPuzzle.Get(piece.PuzzleId).Image;
        ImgPoster.Mask = $"pieceMask{place}";
        // A sticker reaches a quarter of its width into its neighbours: its tabs do.
        ImgPoster.Crop = new((column - 0.25f) / Columns, (1.75f - row) / Columns, 0.5f, 0.5f);
        ImgHighLight.SetActive(isNew);
        ImgNewMark.SetActive(isNew);
        for (int i = 0; i < Stars.Count; i++)
            Stars[i].SetActive(i <= (int)piece.Quality);
    }
}
