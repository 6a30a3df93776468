namespace Festival.Tests.Sim;

public sealed class ClockTests
{
    private static SimManager Map => App.Instance.SimManager;

    [Fact]
    public void The_first_morning_begins_at_eight_and_an_hour_takes_a_minute()
    {
        using var game = GameHost.Start(new() { SkipGuides = true });
        Assert.Equal(5000, Map.GetCash);
        Assert.Equal((8, 0), (Map.SimTimeHour, Map.SimTimeMinute));
        game.Run(60);
        Assert.Equal((9, 0), (Map.SimTimeHour, Map.SimTimeMinute));
    }

    [Theory]
    [InlineData(1, 18)]
    [InlineData(8, 144)]
    [InlineData(0, 0)]
    public void A_hitch_of_five_seconds_is_no_journey_through_time(float speed, double simSeconds)
    {
        using var game = GameHost.Start(new() { SkipGuides = true });
        Time.Scale = speed;
        double before = Map.SimTime;
        game.Frame(5);
        Assert.Equal(simSeconds, Map.SimTime - before, 3);
    }

    [Fact]
    public void Midnight_is_announced_once_and_in_order()
    {
        using var game = GameHost.Start(new() { SkipGuides = true });
        var heard = new List<string>();
        MessageSystem.Register<SimTimeMinuteEvent>(_ => heard.Add("minute"));
        MessageSystem.Register<SimTimeHourEvent>(_ => heard.Add("hour"));
        MessageSystem.Register<SimTimeDayEvent>(_ => heard.Add("day"));
        Map.AddSimTimeAlarm(0, 0, () => heard.Add("first alarm"));
        Map.AddSimTimeAlarm(0, 0, () => heard.Add("second alarm"));
        Map.AddSimTimeAlarm(1, 0, () => heard.Add("wrong alarm"));
        Map.TargetLevelRecordState.SimTime = 86400 - 10;
        game.Frame(0.3);
        Assert.Equal(["minute", "hour", "first alarm", "second alarm", "day"], heard);
    }
}
