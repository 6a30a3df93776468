using Festival.Game;
using Festival.Testing;

namespace Festival.Tests.Core;

public sealed class BootTests
{
    [Fact]
    public void A_new_player_starts_with_a_full_purse_of_good_will()
    {
        using var game = GameHost.Start();
        Assert.True(App.Instance.InitCompleted);
        var wallet = App.Instance.AccountManager;
        Assert.Equal((40, 100, 2), (wallet.GetDiamond, wallet.GetGold, wallet.GetGachaKey(Festival.Game.DataTables.GachaKeyType.B)));
    }
}
