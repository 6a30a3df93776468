namespace Festival.Tests.House;

public sealed class EarlyGameTests
{
    [Fact]
    public void A_new_player_is_guided_and_then_builds_up_his_festival_by_taps_alone()
    {
        using var game = GameHost.Start();
        var player = new SimulatedPlayer(game);
        int guests = 0;
        MessageSystem.Register<ShowEarningEventData>(show => guests = show.AudienceNumber);
        player.Play(6 * 60);

        Assert.Empty(player.Troubles);
        Assert.NotEmpty(player.Rewards);
        Assert.InRange(App.Instance.AccountManager.GlobalPlayerLevel, 10, 17);
        Assert.InRange(SimManager.Instance.DevZoneList.Count(static area => area.IsBuilt), 6, 8);
        Assert.InRange(CrowdActor.AllActorList.Count, 75, 130);
        Assert.True(guests >= 18);
    }

    [Fact]
    public void With_a_stage_that_plays_all_day_somebody_can_always_be_served_soon()
    {
        const int Stage = 1010, FirstEncoreBefore = 12 * 60, LooksAround = 90;
        using var game = GameHost.Start(new() { Seed = 2 });
        var player = new SimulatedPlayer(game);
        var sent = new List<double>();
        MessageSystem.Register<ReliveOrderDeliverEventData>(_ => sent.Add(SimManager.Instance.RealTime));
        player.Play(4 * 60);
        FillProgramme(Stage);
        player.Play(16 * 60);

        double delivery = TableManager.Tables.TbGameLevelReliveOrder[1].OrderInfoList.Find(static order => order.OrderId == 11)!.CompletionTime;
        Assert.True(sent[0] < FirstEncoreBefore);
        Assert.InRange(sent.Zip(sent.Skip(1).Append(SimManager.Instance.RealTime), static (last, next) => next - last).Max(), 0, delivery + LooksAround);
        Assert.Empty(player.Troubles);
    }

    [Fact]
    public void On_the_second_day_every_feature_that_is_open_has_paid()
    {
        const int MinutesOfSession = 8;
        var player = new SeasonedPlayer(GameHost.Start(new() { SkipGuides = true }));
        foreach (int hoursAway in (ReadOnlySpan<int>)[4, 5, 4, 11])
        {
            player.Play(MinutesOfSession);
            player.Leave(TimeSpan.FromHours(hoursAway));
        }
        player.Play(MinutesOfSession);

        Assert.InRange(App.Instance.AccountManager.GlobalPlayerLevel, 120, 200);
        var sources = player.Ledger.Sources;
        Assert.All(["visitors", "shows", "tips", "absences"], source => Assert.True(sources[source].Cash > 0, source));
        Assert.All(["quests", "daily tasks", "presents", "wheel", "chart", "orders"], source => Assert.True(sources[source].Diamonds + sources[source].Gold > 0, source));
        player.Quit();
    }

    private static void FillProgramme(int stageId)
    {
        App.Instance.StageManager.TryGetStageModel(stageId, out var stage);
        var programme = stage!.DeepCopy().ScheduleList;
        for (int hour = 0; hour < programme.Count; hour++)
        {
            int musician = hour + 1;
            if (!App.Instance.MusicianManager.IsMusicianUnlocked(musician))
                App.Instance.MusicianManager.UnlockMusician(musician);
            programme[hour].Schedule[0] = musician;
        }
        App.Instance.ShowScheduleManager.ApplyScheduleChange(stageId, programme);
    }
}
