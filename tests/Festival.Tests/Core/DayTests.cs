using Festival.Game;
using Festival.Game.Framework;
using Festival.Testing;

namespace Festival.Tests.Core;

public sealed class DayTests
{
    [Fact]
    public void The_week_pack_opens_a_day_at_each_midnight_and_pays_it_once()
    {
        using var game = GameHost.Start(new GameOptions { Utc = new(2026, 6, 1, 23, 50, 0) });
        var wallet = App.Instance.AccountManager;
        wallet.ActiveWeeklyPack();
        wallet.UpdateWeeklyPackStates();
        Assert.Equal((1, 0), (wallet.GetWeeklyPackStateInfo(1).state, wallet.GetWeeklyPackStateInfo(2).state));

        game.Run(15 * 60);
        wallet.UpdateWeeklyPackStates();
        Assert.Equal(1, wallet.GetWeeklyPackStateInfo(2).state);

        wallet.GainWeeklyPackReward(2, App.Instance.Object);
        var after = (wallet.GetDiamond, wallet.GetGold, wallet.GetAlbum);
        wallet.GainWeeklyPackReward(2, App.Instance.Object);
        Assert.Equal(after, (wallet.GetDiamond, wallet.GetGold, wallet.GetAlbum));
    }
}
