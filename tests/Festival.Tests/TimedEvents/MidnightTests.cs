namespace Festival.Tests.TimedEvents;

/// <summary>All events begin on one midnight. So some of them end together on others, and after six weeks all of them.</summary>
public sealed class MidnightTests
{
    /// <summary>Opens everything.</summary>
    private const int Score = 20_000;

    private static readonly DateTime First = new(2026, 6, 1);

    [Fact]
    public void Events_that_end_together_go_on_alike_whether_the_game_was_asleep_or_closed()
    {
        var asleep = Visit(static (game, absence) =>
        {
            game.Frame(absence.TotalSeconds);
            return game;
        });
        Assert.Equal(asleep, Visit(static (game, absence) =>
        {
            var again = game.Reopen(absence);
            SimManager.Instance.ChangeSimLevelScore(Score);
            return again;
        }));
    }

    private static List<string> Visit(Func<GameHost, TimeSpan, GameHost> leave)
    {
        var seen = new List<string>();
        var game = GameHost.Start(new() { SkipGuides = true, Utc = First, Tune = static () => OnlineDurationManager.FreeRows[0].Time = 1 });
        SimManager.Instance.ChangeSimLevelScore(Score);
        foreach (int day in (ReadOnlySpan<int>)[3, 7, 14, 42])
        {
            game.Run(2);
            TakePresents();
            game = leave(game, First.AddDays(day).AddMinutes(10) - game.Session.Clock.UtcNow);
            game.Run(2);
            seen.AddRange(WhatIsOn().Select(line => $"Day {day}: {line}"));
        }
        game.Dispose();
        return seen;
    }

    private static void TakePresents()
    {
        var app = App.Instance;
        MessageSystem.Send(new DeedEvent(Deed.SellSouvenir, 100));
        MessageSystem.Send(new DeedEvent(Deed.SellSnack, 3000));
        app.ActivityManager.GetUIDisplayTaskModels().ForEach(static task => App.Instance.ActivityManager.CompleteTask(task));
        app.TurntableManager.GetUIDisplayTaskModels().ForEach(static task => App.Instance.TurntableManager.CompleteTask(task));
        app.OnlineDurationManager.Take(OnlineDurationManager.FreeRows[0]);
        app.SevenDaySignInManager.SetSignInRewardGot(SevenDaySignInManager.Days[0], SignInRewardType.Free);
        if (app.LadderGiftManager.IsBaseFunctionValid)
            app.LadderGiftManager.Take(app.LadderGiftManager.NextRung!);
    }

    private static IEnumerable<string> WhatIsOn()
    {
        var app = App.Instance;
        foreach (var entry in (IFeature[])[app.ActivityManager, app.TurntableManager, app.LadderGiftManager, app.TheVocalManager, app.RankManager, app.MusicCollectionManager, app.SevenDaySignInManager, app.OnlineDurationManager])
            yield return $"{entry.GetType().Name} {(entry.IsBaseFunctionValid ? "open" : "closed")}{(entry.MainPageEntryAttentionEnable ? ", with a red dot" : "")}";
        yield return $"fair {Hours(app.ActivityManager.SecondsToNextPhase)}: {Tell(app.ActivityManager.GetUIDisplayTaskModels())}";
        yield return $"wheel {app.TurntableManager.CurrentGroupId} {Hours(app.TurntableManager.SecondsToNextPhase)}: {Tell(app.TurntableManager.GetUIDisplayTaskModels())}";
        yield return $"ladder {app.LadderGiftManager.NextRung?.Id} {Hours(app.LadderGiftManager.SecondsToNextPhase)}";
        yield return $"season {app.TheVocalManager.RunningThemeModel.Id} {Hours(app.TheVocalManager.CurrentThemeRemainTime)}";
        yield return $"album {app.MusicCollectionManager.CurrentPuzzleGroupId} {Hours(app.MusicCollectionManager.CurrentGroupRemainTime)}";
        yield return $"washing day {app.SevenDaySignInManager.CurrentSignInDay}, presents for tea {app.OnlineDurationManager.AdRewardNumberProgressToday}, pig {Hours(app.OnlineDurationManager.PigSecondsLeft)}";
    }

    private static string Hours(double seconds) => $"{seconds / 3600:0} h";
    private static string Tell(IEnumerable<DeedTask> tasks) => string.Join(' ', tasks.Select(static task => $"{task.Id} {task.CurrPhase}"));
}
