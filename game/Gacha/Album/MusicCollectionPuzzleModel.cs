namespace Festival.Game.Gacha;

/// <summary>A picture, and how far the player has come with it.</summary>
public sealed class MusicCollectionPuzzleModel(MusicCollectionManager manager, PuzzleInfo row, IEnumerable<MusicCollectionPuzzlePieceModel> pieces)
{
    public PuzzleInfo PuzzleInfo { get; } = row;

    /// <summary>As one reads them on the picture.</summary>
    public List<MusicCollectionPuzzlePieceModel> GetPuzzlePieceModelList { get; } = [.. pieces.OrderBy(static piece => piece.Cell)];

    /// <summary>Stickers that are where they belong.</summary>
    public int GetCurPuzzleGroupCurSetPlaceScore
    {
        get
        {
            int placed = 0;
            foreach (var piece in GetPuzzlePieceModelList)
                placed += piece.CheckIsisComplete ? 1 : 0;
            return placed;
        }
    }

    public int GetCurPuzzleGroupTotolScore => GetPuzzlePieceModelList.Count;

    public bool CheckHavePieceOp => GetPuzzlePieceModelList.Exists(static piece => piece.CheckIsCanOp);
    public bool CheckPuzzleIsFinish => GetPuzzlePieceModelList.TrueForAll(static piece => piece.CheckIsisComplete);

    public bool IsCanReward => !manager.IsPuzzleReward(PuzzleInfo.Id) && CheckPuzzleIsFinish;

    /// <summary>Whole and paid for.</summary>
    public bool IsFinished => manager.IsPuzzleReward(PuzzleInfo.Id) && CheckPuzzleIsFinish;

    public bool HaveRedpoint => CheckHavePieceOp || IsCanReward;
}
