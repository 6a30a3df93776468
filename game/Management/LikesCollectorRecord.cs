namespace Festival.Game.Management;

public enum LikesCollectSystemVersion { NoVersion, Init }

public sealed class GameLevelLikesCollectorRecord
{
    public int GameLevelId;
    public List<LikesCollectorRecord> LikesCollectors = [];
}

public struct LikesCollectorRecord
{
    public int DevZoneId;
    public int LikesStorageCount;
}
