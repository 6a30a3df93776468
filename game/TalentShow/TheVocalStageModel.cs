namespace Festival.Game.TalentShow;

public enum StageState { Locked, Running, Finished }

/// <summary>A stage of the season that is on: what has been earned there, and what that pays.</summary>
/// <param name="before">The stages that have to be finished first.</param>
public sealed class TheVocalStageModel(TheVocalStageInfo info, TheVocalThemeRecord season, int[] before, bool isEndless)
{
    private const int WholePercent = 100;

    public TheVocalStageInfo Info => info;
    public int Id => info.Id;

    /// <summary>The last of its season: it goes on when everything has been won.</summary>
    public bool IsEndless => isEndless;

    /// <summary>Counted from 1.</summary>
    public int Number => before.Length + 1;

    public string PicturePath => $"talentStage{Id}";

    public StageState CurrentState => season.CompletedStageIds.Contains(Id) ? StageState.Finished
        : Array.TrueForAll(before, season.CompletedStageIds.Contains) ? StageState.Running : StageState.Locked;

    public long HighestScore => Record?.HighestScore ?? 0;
    public long SumScore => Record?.SumScore ?? 0;
    public int HowManyTargetRewardApplied => Record?.HowManyTargetRewardTake ?? 0;

    /// <summary>The player's tickets, and what a play costs: "5/1".</summary>
    public string TicketText
    {
        get
        {
            long tickets = App.Instance.AccountManager.GetShowTicket;
            return tickets < info.CostShowTicket ? $"<color=coral>{tickets}</color>/{info.CostShowTicket}" : $"{tickets}/{info.CostShowTicket}";
        }
    }

    private TheVocalStageRecord? Record => season.StageRecords.Find(stage => stage.StageId == Id && stage.TargetScore > 0);

    /// <summary>How much of the whole target all plays have brought, from 0 to 1.</summary>
    public float Progress => Record is { } record ? Math.Clamp((float)((double)record.SumScore / record.TargetScore), 0, 1) : 0;

    /// <summary>How full the part of the way is that leads to a reward, from 0 to 1.</summary>
    /// <param name="score">Of the play that is on.</param>
    public float ProgressTo(int target, long score)
    {
        if (Record is not { } record)
            return 0;
        long from = target == 0 ? 0 : ScoreAt(record, target - 1), to = ScoreAt(record, target);
        return Math.Clamp((float)((double)(record.SumScore + score - from) / (to - from)), 0, 1);
    }

    /// <summary>Rewards that are due and were not paid.</summary>
    /// <param name="score">Of the play that is on.</param>
    internal List<TheVocalStageTargetInfo> TakeDueTargets(long score)
    {
        var record = RequireRecord();
        int paid = record.HowManyTargetRewardTake;
        while (record.HowManyTargetRewardTake < info.StageTargetList.Count && record.SumScore + score >= ScoreAt(record, record.HowManyTargetRewardTake))
            record.HowManyTargetRewardTake++;
        return info.StageTargetList[paid..record.HowManyTargetRewardTake];
    }

    /// <returns>Whether it was the best play so far.</returns>
    internal bool AddScore(long score)
    {
        bool isNewRecord = score > RequireRecord().HighestScore;
        season.AddScore(info, score);
        return isNewRecord;
    }

    private TheVocalStageRecord RequireRecord()
    {
        if (Record is { } known)
            return known;
        var record = new TheVocalStageRecord { StageId = Id, TargetScore = CalcuTop5Fame() * info.MulitNum * MiniGameRunner.GameDuration };
        season.StageRecords.Add(record);
        return record;
    }

    private long ScoreAt(TheVocalStageRecord record, int target) => record.TargetScore * info.StageTargetList[target].TargetScore / WholePercent;

    /// <summary>What a full stage is worth in a second. Whoever has too few musicians is taken to have more of the same.</summary>
    private static long CalcuTop5Fame()
    {
        var best = App.Instance.MusicianManager.GetMusicianCurrentHave().Select(static musician => (long)musician.Fame).OrderDescending().Take(TheVocalManager.SlotCount).ToList();
        return best.Count == 0 ? 1 : Math.Max(1, best.Count == TheVocalManager.SlotCount ? best.Sum() : best.Sum() / best.Count * TheVocalManager.SlotCount);
    }
}
