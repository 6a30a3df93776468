namespace Festival.Tests.Shows;

public sealed class SetPieceTests
{
    private static SimManager Map => App.Instance.SimManager;

    [Fact]
    public void Others_move_at_a_stall_by_night_with_company_and_after_it_has_grown()
    {
        using var game = GameHost.Start(new() { SkipGuides = true, Tune = static () => SimConfig.GetLevelConfig(1)!.InitSimTime = 12 * 60 });
        var stop = Map.FacilityMap[1101];
        game.Run(1);
        var byDay = Moving(stop);
        Assert.NotEmpty(byDay);

        DayNightManager.Current!.SetDayNightSetting(2, false);
        game.Run(1);
        var byNight = Moving(stop);
        Assert.NotEmpty(byNight);
        Assert.Empty(byNight.Intersect(byDay));

        stop.InteractionPointContext.OnFixedInteractionStart();
        game.Run(1);
        Assert.NotEmpty(Moving(stop));
        Assert.Empty(Moving(stop).Intersect(byNight));

        var place = Moving(stop)[0].Object.LocalPosition;
        while (stop.Level < 8)
            stop.Upgrade(isCost: false, checkCondition: false);
        game.Run(1);
        Assert.NotEqual(place, Moving(stop)[0].Object.LocalPosition);
    }

    private static List<FacilitySequence> Moving(Facility facility) => facility.Object.GetComponentsInChildren<FacilitySequence>();
}
