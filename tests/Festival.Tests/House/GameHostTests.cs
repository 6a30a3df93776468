namespace Festival.Tests.House;

public sealed class GameHostTests
{
    [Fact]
    public async Task Twenty_games_run_side_by_side()
    {
        await Task.WhenAll(Enumerable.Range(1, 20).Select(number => Task.Run(() =>
        {
            using var game = GameHost.Start(new GameOptions { SkipGuides = true, Utc = new(2026, 1, number, 0, 0, 0), Seed = number });
            GameSettingsPrefs.SetInt("number", number);
            RecordConfig.Instance.MaxBackupCount = number;
            App.Instance.AccountManager.AddGold(number);
            game.Run(2);
            Assert.Equal(number, GameSettingsPrefs.GetInt("number", 0));
            Assert.Equal(number, RecordConfig.Instance.MaxBackupCount);
            Assert.Equal(number, AppTimeUtil.GetNowDateTime().Day);
            Assert.Equal(AccountConfig.Instance.InitialGolds + number, App.Instance.AccountManager.GetGold);
        })));
    }

    [Fact]
    public void A_second_copy_is_kept_from_the_save()
    {
        string folder = Directory.CreateTempSubdirectory("festival-test-").FullName;
        using (GameHost.Start(new GameOptions { SaveFolder = folder }))
            Assert.Throws<InvalidOperationException>(() => GameHost.Start(new GameOptions { SaveFolder = folder }));
        using (GameHost.Start(new GameOptions { SaveFolder = folder }))
        {
        }
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void An_error_that_nobody_expected_fails_the_test()
    {
        var game = GameHost.Start(new() { SkipGuides = true });
        Log.Error("The cake is gone.");
        Assert.Single(game.Errors);
        Assert.Throws<InvalidOperationException>(game.Dispose);
    }

    [Fact]
    public void Time_passes_between_two_evenings()
    {
        using var evening = GameHost.Start(new() { SkipGuides = true });
        GameSettingsPrefs.SetString("song", "Lanterns");
        evening.Run(10);
        double before = AppTimeUtil.GetNow();
        using var morning = evening.Reopen(TimeSpan.FromHours(10));
        // The loading screen takes a few seconds of the morning.
        Assert.Equal(36000, AppTimeUtil.GetNow() - before, 10.0);
        Assert.Equal("Lanterns", GameSettingsPrefs.GetString("song", null));
    }

    [Fact]
    public void Guides_can_be_skipped()
    {
        using var game = GameHost.Start(new GameOptions { SkipGuides = true });
        Assert.All(TableManager.Tables.TbGuideData.DataList, guide => Assert.True(TutorialManager.IsGuideCompleted(guide.Id)));
    }

    [Fact]
    public void A_tap_reaches_what_a_finger_would()
    {
        using var game = GameHost.Start(new() { SkipGuides = true });
        var layer = CanvasRoot.Current.AddLayer("Fair", int.MaxValue);
        var button = new SceneObject("Bell", layer).AddComponent<Button>();
        (button.Anchor, button.Width, button.Height) = (Anchor.Center, 200, 80);
        int rings = 0;
        button.Clicked += () => rings++;
        game.Tap("Fair/Bell");
        Assert.Equal(1, rings);

        button.Interactable = false;
        Assert.Throws<InvalidOperationException>(() => game.Tap("Fair/Bell"));
    }
}
