namespace Festival.Tests.Framework;

public sealed class AppTimeTests : IDisposable
{
    private readonly TestSession _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Turning_the_devices_clock_does_not_move_the_game()
    {
        double start = AppTimeUtil.GetNow();
        _game.Clock.SetDeviceClock(_game.Clock.UtcNow.AddHours(1));
        _game.Clock.Advance(5);
        Assert.Equal(5, AppTimeUtil.GetNow() - start, 6);
        Assert.Equal(3605, AppTimeUtil.GetTimeStampNow() - start, 6);
    }

    [Fact]
    public void Days_change_at_utc_midnight()
    {
        _game.Clock.Advance(16 * 3600 - 1);
        AppTimeUtil.Initialize();
        Assert.Equal(1, AppTimeUtil.GetSecondsToNextDay());
        var evening = AppTimeUtil.GetNowDateTime();
        _game.Clock.Advance(1);
        Assert.Equal(86400, AppTimeUtil.GetSecondsToNextDay());
        Assert.Equal(1, AppTimeUtil.GetDaysPass(evening, AppTimeUtil.GetNowDateTime()));
        Assert.Equal(-1, AppTimeUtil.GetDaysPass(AppTimeUtil.GetNowDateTime(), evening));
    }

    [Fact]
    public void A_speed_chosen_during_a_pause_counts_after_it()
    {
        AppTimeUtil.PauseGame(PauseGameCause.Tutorial);
        AppTimeUtil.PauseGame(PauseGameCause.Tutorial);
        AppTimeUtil.ScaleTime(20);
        Assert.Equal(0, Time.Scale);
        AppTimeUtil.StartGame(PauseGameCause.Tutorial);
        Assert.Equal(8, Time.Scale);
    }
}
