namespace Festival.Game.Progression;

public enum RankSystemVersion { NoVersion, Init }

public sealed class RankRecord
{
    public List<PlayerRankRecord> FakerPlayerRankRecord = [];
    public int PlayerRankScore;

    /// <summary>0 before the first midnight.</summary>
    public int YesterdayRank;
    public bool IsYesterdayTakeReward;
    [MovesOn] public int LastRank;
    [MovesOn] public int CurRank;

    public RankRecord Copy() => new()
    {
        FakerPlayerRankRecord = FakerPlayerRankRecord.ConvertAll(static rival => rival.Copy()),
        PlayerRankScore = PlayerRankScore,
        YesterdayRank = YesterdayRank,
        IsYesterdayTakeReward = IsYesterdayTakeReward,
        LastRank = LastRank,
        CurRank = CurRank,
    };
}

public sealed class PlayerRankRecord
{
    /// <summary>A text's key. Whose is gone gets another one.</summary>
    [MovesOn] public string PlayerName = "";
    [MovesOn] public int ShowScore;
    [MovesOn] public int LastShowScore;

    /// <summary>From this second on the new score shows.</summary>
    [MovesOn] public long ScoreChangeTime;

    public PlayerRankRecord Copy() => new() { PlayerName = PlayerName, ShowScore = ShowScore, LastShowScore = LastShowScore, ScoreChangeTime = ScoreChangeTime };
}

public struct PlayerRankOpenBoxRecord
{
    [RowKey] public int BoxType;
    public int BoxOpenNum;
}
