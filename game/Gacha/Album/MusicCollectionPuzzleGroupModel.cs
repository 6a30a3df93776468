namespace Festival.Game.Gacha;

/// <summary>An album: the pictures of one season.</summary>
public sealed class MusicCollectionPuzzleGroupModel(MusicCollectionManager manager, PuzzleGroupInfo row, IEnumerable<MusicCollectionPuzzleModel> puzzles)
{
    public PuzzleGroupInfo PuzzleGroupInfo { get; } = row;
    public List<MusicCollectionPuzzleModel> GetPuzzleModel { get; } = [.. puzzles];

    public int GroupId => PuzzleGroupInfo.Id;
    public bool IsOpen => manager.CheckIsGroupIsOpen(GroupId);

    public int GetCurPuzzleGroupTotolScore => GetPuzzleModel.Sum(static puzzle => puzzle.GetCurPuzzleGroupTotolScore);
    public int GetCurPuzzleGroupCurScore => GetPuzzleModel.Sum(static puzzle => puzzle.GetCurPuzzleGroupCurSetPlaceScore);

    public bool IsCanReward => !manager.IsPuzzleGroupReward(GroupId) && GetPuzzleModel.TrueForAll(static puzzle => puzzle.CheckPuzzleIsFinish);

    /// <summary>Whole and paid for.</summary>
    public bool IsFinished => manager.IsPuzzleGroupReward(GroupId);

    public bool HaveRedpoint => IsCanReward || GetPuzzleModel.Exists(static puzzle => puzzle.HaveRedpoint);

    /// <returns>Null beyond the first and the last picture.</returns>
    public MusicCollectionPuzzleModel? GetNeighbour(MusicCollectionPuzzleModel puzzle, int step) => GetPuzzleModel.ElementAtOrDefault(GetPuzzleModel.IndexOf(puzzle) + step);
}
