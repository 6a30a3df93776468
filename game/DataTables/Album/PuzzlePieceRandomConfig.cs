namespace Festival.Game.DataTables;

/// <summary>How likely a blind box holds a sticker of some rarity.</summary>
public sealed class PuzzlePieceRandomConfig : TableBean
{
    public MusicCollectionPuzzlePieceQualityType PieceQuality;
    public int Weight;
}
