using Festival.Game;
using Festival.Game.Framework;
using Festival.Game.Shows;
using Festival.Game.Sim;
using Festival.Testing;

namespace Festival.Bench;

/// <summary>What the stages do on a day on which the whole band is at home and its owner only listens.</summary>
/// <param name="Music">The share of it with a show.</param>
/// <param name="Promised">By the programme's page, for all stages.</param>
internal sealed record StageDay(string When, double Music, long Promised, long Paid)
{
    private const int MinutesToFill = 10, MinutesOfDay = 24, HoursOfTheLongestTour = 3;

    /// <summary>Plays on from a copy of a save, which stays as it is.</summary>
    public static StageDay Play(string saveFile, DateTime utc)
    {
        StageDay? day = null;
        // A thread has one game.
        var thread = new Thread(() => day = Listen(new GameOptions { Save = saveFile, Utc = utc.AddHours(HoursOfTheLongestTour) }));
        thread.Start();
        thread.Join();
        return day!;
    }

    public override string ToString() =>
        $"{When,-10}music {Music:0%} of the day; the programme promises {Promised:#,0}, the stages pay {Paid:#,0}: x{Promised / (double)Math.Max(1, Paid):0.00}";

    private static StageDay Listen(GameOptions options)
    {
        using var game = GameHost.Start(options);
        // Whoever has only just arrived on a map has his stages on the one before.
        if (!App.Instance.StageManager.GetAllStageModels().Exists(static stage => stage.IsBuilt))
            FullFestival.Travel(game, SimManager.Instance.TargetLevelId - 1);
        new SeasonedPlayer(game).GatherBand();
        Wait(game, MinutesToFill);
        var stages = App.Instance.StageManager.GetAllStageModels().Where(static stage => stage.IsBuilt).ToList();
        long promised = stages.Sum(static stage => (long)App.Instance.ShowScheduleManager.GetStageEstimatedIncomeInDaysByStageId(stage.Id)), paid = 0;
        MessageSystem.Register<ShowEarningEventData>(show => paid += show.FinalCash);
        var hours = new HashSet<int>();
        MessageSystem.Register<ShowStartEventData>(shows => shows.ShowActionInfos.ForEach(show => hours.Add(show.ScheduleIndex)));
        Wait(game, MinutesOfDay);
        return new("", hours.Count / (double)StageModel.ShowsPerDay, promised, paid);
    }

    private static void Wait(GameHost game, int minutes)
    {
        for (double seconds = 0; seconds < minutes * 60; seconds += SeasonedPlayer.FrameSeconds)
            game.Frame(SeasonedPlayer.FrameSeconds);
    }
}
