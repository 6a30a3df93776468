namespace Festival.Tests.Sim;

public sealed class DayNightTests
{
    private static DayNightManager Sky => DayNightManager.Current!;
    private static SceneLight Light => App.Instance.MainCamera.Light;

    [Fact]
    public void A_day_passes_from_light_to_dark_and_back()
    {
        using var game = GameHost.Start(new GameOptions { SkipGuides = true, Tune = () => (SimConfig.GetLevelConfig(1)!.InitSimTime, SimConfig.GetLevelConfig(1)!.SimTimeSpeed) = (16 * 60, 4) });
        Assert.Equal((0, DayNightState.Day), (Light.Night, DayNightManager.CurState));
        // Set-pieces wait until it is really dark: the light alone tells the dusk.
        Assert.True(game.RunUntil(() => Light.Night > 0.5f, 16));
        Assert.Equal(DayNightState.Day, DayNightManager.CurState);
        Assert.True(game.RunUntil(() => Light.Night == 1, 12));
        Assert.Equal(DayNightState.Night, DayNightManager.CurState);
        Assert.True(game.RunUntil(() => Light.Night == 0, 48));
        Assert.Equal((DayNightState.Day, 7), (DayNightManager.CurState, SimManager.Instance.SimTimeHour));
    }

    [Fact]
    public void Who_wants_it_has_eternal_night()
    {
        using var game = GameHost.Start(new GameOptions { SkipGuides = true });
        Sky.SetDayNightSetting(2, isSetting: true);
        game.Frame();
        Assert.Equal(1, Light.Night);
        Sky.SetDayNightSetting(3, isSetting: true);
        Assert.Single(game.TakeErrors());

        using var later = game.Reopen(TimeSpan.FromHours(4));
        Assert.Equal((1, 2), (Light.Night, DayNightManager.DayNightSettingType));

        // Another scene borrows the camera, and brings its own light.
        var theirs = new SceneLight();
        Sky.StartPresetMode(theirs);
        later.Run(3);
        Assert.Equal((theirs, 0), (Light, Light.Night));
        Sky.EndPresetMode();
        Assert.Equal(1, Light.Night);
    }

    [Fact]
    public void The_last_colour_of_the_day_fades_into_the_first()
    {
        var sky = new DayNightManager { SkyColor = [.. Enumerable.Range(0, 12).Select(hour => new Vector3(hour))] };
        Assert.Equal(11 * 0.25f, sky.EvaluateColor(23.5f / 24).X, tolerance: 0.001f);
        Assert.Equal(0, sky.EvaluateColor(0).X);
    }
}
