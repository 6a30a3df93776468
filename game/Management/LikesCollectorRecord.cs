namespace Festival.Game.Management;

public enum LikesCollectSystemVersion { NoVersion, Init }

public sealed class GameLevelLikesCollectorRecord
{
    [RowKey, KeyOf<LevelDataInfo>] public int GameLevelId;
    public List<LikesCollectorRecord> LikesCollectors = [];
}

public struct LikesCollectorRecord
{
    [RowKey] public int DevZoneId;
    public int LikesStorageCount;
}
