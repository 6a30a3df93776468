namespace Festival.Game.Gacha;

public enum MusicCollectionSystemVersion { NoVersion, Init }

public struct MusicCollectionRecord
{
    public int GroupId;
    public long GroupStartTimestamp;
}

public struct PuzzlePieceRecord
{
    public int PuzzlePieceId;
    public bool HasSetPlace;
}

public struct PuzzleGroupRecord
{
    public int PuzzleGroupId;
    public bool IsOpened;
    public bool IsReward;
    public bool IsNew;
}
