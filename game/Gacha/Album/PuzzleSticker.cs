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
        ImgHighLight.Source = $"pieceRim{piece.Index - 1}";
        Cut(piece, ImgPoster, ImgShadow);
        ImgHighLight.SetActive(isNew);
        ImgNewMark.SetActive(isNew);
        Rate(piece, Stars);
    }

    /// <summary>Lights as many stars as the sticker has.</summary>
    public static void Rate(PuzzlePieceInfo piece, List<Image> stars)
    {
        for (int i = 0; i < stars.Count; i++)
            stars[i].SetActive(i <= (int)piece.Quality);
    }

    /// <summary>Shows a sticker's part of its picture, and its white edge.</summary>
    public static void Cut(PuzzlePieceInfo piece, Image picture, Image edge)
    {
        int place = piece.Index - 1, column = place % Columns, row = place / Columns;
        edge.Source = $"pieceWhite{place}";
        picture.Source = TableManager.Tables.TbMusicCollectionPuzzle.Get(piece.PuzzleId).Image;
        picture.Mask = $"pieceMask{place}";
        // A sticker reaches a quarter of its width into its neighbours: its tabs do.
        picture.Crop = new((column - 0.25f) / Columns, (1.75f - row) / Columns, 0.5f, 0.5f);
    }
}
