namespace Festival.Game.DataTables;

/// <summary>How rare a sticker is.</summary>
public enum MusicCollectionPuzzlePieceQualityType
{
    OneStar,
    TwoStar,
    ThreeStar,
    FourStar,
}
