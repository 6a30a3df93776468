namespace Festival.Game.DataTables;

/// <summary>One sticker.</summary>
public sealed class PuzzlePieceInfo : TableBean
{
    public int Id;
    public MusicCollectionPuzzlePieceQualityType Quality;
    /// <summary>Where it sticks on its picture, counted from 1.</summary>
    public int Position;
    [KeyOf<PuzzleInfo>] public int PuzzleId;
    public int Index;
}
