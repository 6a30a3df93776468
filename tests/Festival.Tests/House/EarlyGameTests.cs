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
        Assert.True(guests >= 20);
    }
}
