namespace Festival.Game.Progression;

public enum RankSystemVersion { NoVersion, Init }

public sealed class RankRecord
{
    public List<PlayerRankRecord> FakerPlayerRankRecord = [];
    public int PlayerRankScore;
    public int YesterdayRank;
    public bool IsYesterdayTakeReward;
    public int LastRank;
    public int CurRank;
}

public sealed class PlayerRankRecord
{
    public string PlayerName = "";
    public int ShowScore;
    public int LastShowScore;
    public long ScoreChangeTime;
}

public struct PlayerRankOpenBoxRecord
{
    [RowKey] public int BoxType;
    public int BoxOpenNum;
}
