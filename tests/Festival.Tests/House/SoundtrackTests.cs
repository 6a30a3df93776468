using Festival.Tests.Sim;

namespace Festival.Tests.House;

/// <summary>What somebody hears who plays with closed eyes.</summary>
public sealed class SoundtrackTests
{
    private const double Hour = 60;

    [Fact]
    public void Buildings_money_shows_and_the_time_of_day_can_be_heard()
    {
        using var game = GameHost.Start(new() { SkipGuides = true, Tune = static () => FestivalTables.Open(1010, 1, seconds: 5) });
        var stage = SimManager.Instance.DevZoneMap[1010];
        game.Run(2);
        Assert.Contains("MainBGM", Hear(game, 1));

        game.TapMap(stage.Object);
        Assert.Superset(Set("ClickUI", "BuildPopUp"), Hear(game, 1));
        game.Tap("DevZoneBuildPage/NotBuiltUi_UpgradeButton");
        Assert.Contains("BuildingLvUp", Hear(game, 1));
        Assert.Contains("BuildComplete", Hear(game, 6));
        game.Tap("DevZoneUpgradePage/TargetListController/1");
        game.Run(0.5);
        game.Tap("DevZoneUpgradePage/UpgradeButton");
        Assert.Superset(Set("BuildLvUp", "GetExp"), Hear(game, 1));
        game.Tap("DevZoneUpgradePage/CloseButton");
        Assert.Contains("CloseUI", Hear(game, 1));

        Assert.True(game.WaitUntil(static () => SimManager.Instance.SimTimeHour == 11, 24 * Hour));
        Assert.Superset(Set("MessageCash", "StageCountDown", AudioConfig.FindFavourite(1)!), Hear(game, 1.5 * Hour));
        Assert.DoesNotContain("MainBGM", Hear(game, 1));
        Assert.True(game.WaitUntil(static () => SimManager.Instance.SimTimeHour == 15, 24 * Hour));
        Assert.Contains(AudioConfig.Instance.SecondSong.Address!, Hear(game, 1));
        // The same band has more than one song.
        Assert.True(game.WaitUntil(static () => AudioManager.IsPlayStagePerformRun, 24 * Hour));
        game.Run(1);
        Assert.DoesNotContain(AudioConfig.FindFavourite(1)!, Hear(game, 1));
        Assert.True(game.WaitUntil(static () => SimManager.Instance.SimTimeHour == 21, 24 * Hour));
        Assert.Contains("MainNight", Hear(game, 1));
    }

    [Fact]
    public void Every_tap_is_heard_and_leaves_nothing_behind()
    {
        using var game = GameHost.Start(new() { SkipGuides = true });
        game.Run(1);
        game.Tap("MainPage/btnSetting");
        game.Run(1);
        int voices = 0;
        for (int i = 0; i < 6; i++)
        {
            // The switch itself says nothing.
            game.Tap("SettingPage/btnMusic");
            Assert.Contains("ClickUI", Hear(game, 0.1));
            game.Run(1);
            int now = game.Session.World.Persistent.Root.GetComponentsInChildren<AudioSource>(includeInactive: true).Count;
            Assert.True(i < 2 || now == voices, "Finished sounds keep their voices.");
            voices = now;
        }
    }

    [Fact]
    public void Every_country_has_its_song()
    {
        using var game = GameHost.Start(new() { SkipGuides = true });
        foreach (var (map, song) in new[] { (2, "MainBay"), (3, "MainPeak"), (1, "MainBGM") })
        {
            FullFestival.Travel(game, map);
            game.Run(1);
            Assert.Equal([song], Hear(game, 0.1).Where(static clip => clip.StartsWith("Main")));
        }
    }

    private static HashSet<string> Set(params string[] clips) => [.. clips];

    private static HashSet<string> Hear(GameHost game, double seconds)
    {
        var heard = new HashSet<string>();
        var sources = new List<AudioSource>();
        for (double left = seconds; left > 0; left -= 0.1)
        {
            game.Run(0.1);
            sources.Clear();
            game.Session.World.Persistent.Root.GetComponentsInChildren(sources, includeInactive: false);
            heard.UnionWith(sources.Where(static source => source is { IsPlaying: true, Volume: > 0, Clip: not null }).Select(static source => source.Clip!.Name));
        }
        return heard;
    }
}
