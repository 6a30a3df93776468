namespace Festival.Game.Gacha;

/// <summary>A sticker: missing, in the player's hand, or on its picture.</summary>
public sealed class MusicCollectionPuzzlePieceModel(MusicCollectionManager manager, PuzzlePieceInfo row)
{
    public PuzzlePieceInfo PuzzlePieceInfo { get; } = row;

    public int PieceId => PuzzlePieceInfo.Id;

    /// <summary>Where it belongs on its picture, counted from 0 as one reads.</summary>
    public int Cell => PuzzlePieceInfo.Index - 1;

    public bool IsHavePiece => manager.IsPieceOwned(PieceId);

    /// <summary>It can be stuck in.</summary>
    public bool CheckIsCanOp => IsHavePiece && !CheckIsisComplete;

    /// <summary>It is where it belongs.</summary>
    public bool CheckIsisComplete => manager.CheckPuzzlePieceSetPlace(PieceId);

    public int GetExchangeCoin => TableManager.Tables.TbMusicCollectionPuzzlePieceQuality.Get(PuzzlePieceInfo.Quality).CollectionCoinPrice;
}
