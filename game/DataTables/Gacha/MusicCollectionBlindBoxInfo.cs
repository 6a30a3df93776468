namespace Festival.Game.DataTables;

/// <summary>A box with pieces of the album puzzles.</summary>
public sealed class MusicCollectionBlindBoxInfo : TableBean
{
    public int Id;
    [TextId] public string NameIdt = "";

    /// <summary>In gold.</summary>
    public int Price;
    public int FixedPieceCount;
    public MusicCollectionPuzzlePieceQualityType FixedPieceQuality;
    public int RandomPieceCount;
    public List<PuzzlePieceRandomConfig> PuzzlePieceRandomConfigs = [];
    [Address] public string BoxPrefabPath = "";
}
