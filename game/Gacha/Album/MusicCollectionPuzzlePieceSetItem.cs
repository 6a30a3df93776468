namespace Festival.Game.Gacha;

/// <summary>A place on a picture. Until its sticker is there, the pale picture shows through.</summary>
public sealed class MusicCollectionPuzzlePieceSetItem : Component
{
    public Widget MaskBg = null!;
    public Image outLine = null!;
    public Image pic = null!;

    public void SetData(MusicCollectionPuzzlePieceModel piece)
    {
        PuzzleSticker.Cut(piece.PuzzlePieceInfo, pic, outLine);
        MaskBg.Alpha = piece.CheckIsisComplete ? 1 : 0;
    }
}
