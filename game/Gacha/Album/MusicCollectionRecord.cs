namespace Festival.Game.Gacha;

public enum MusicCollectionSystemVersion { NoVersion, Init }

public struct MusicCollectionRecord
{
    [KeyOf<PuzzleGroupInfo>] public int GroupId;
    public long GroupStartTimestamp;
}

public struct PuzzlePieceRecord
{
    [RowKey, KeyOf<PuzzlePieceInfo>] public int PuzzlePieceId;
    public bool HasSetPlace;
}

public struct PuzzleGroupRecord
{
    [RowKey, KeyOf<PuzzleGroupInfo>] public int PuzzleGroupId;
    public bool IsOpened;
    public bool IsReward;
    public bool IsNew;
}
