namespace Festival.Game.DataTables;

/// <summary>What a sticker of some rarity is worth in collection coins.</summary>
public sealed class PuzzlePieceQualityInfo : TableBean
{
    public MusicCollectionPuzzlePieceQualityType Quality;
    public int CollectionCoinRefund;
    public int CollectionCoinPrice;
}
