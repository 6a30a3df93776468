namespace Festival.Tests.House;

public sealed class InterruptionTests
{
    /// <summary>What leads on from the pages that open here, until only the main screen is left.</summary>
    private static readonly string[] WaysOn =
    [
        "AdsDummyCanvas/getVideoReward", "RewardsDialogPage/GetButton", "GachaBoxOpenPage/btnConfirm", "MusicCollectionGachaPage/BtnSkip", "MusicCollectionGachaPage/BtnClose",
        "OfflineEarningsPage/CloseButton", "GachaPage/btnClose",
    ];

    private static AccountManager Wallet => App.Instance.AccountManager;
    private static GameLevelManager Maps => App.Instance.GameLevelManager;

    /// <summary>Each moment is played once as it is, and then again for each of its taps: after that one a laptop is closed for a day.</summary>
    [Fact]
    public void Whatever_a_closed_laptop_interrupts_is_paid_once_and_so_is_the_absence()
    {
        using var game = GameHost.Start(new() { SkipGuides = true });
        Wallet.ChangeGlobalPlayerLevel(MusicCollectionSystemConfig.Instance.UnlockPlayerLevel);
        Wallet.AddGold(10_000);
        Wallet.AddGachaKey(GachaKeyType.B, 20);
        GoHome(game);
        CommonRewardData albums = new() { RewardType = CommonRewardType.Album, Value = 5 }, musician = new() { RewardType = CommonRewardType.Musician, Value = 20 };
        (string Name, Action Begin, Func<long> Held)[] moments =
        [
            ("advert", () => Pay(new("", from => RewardManager.Pay(ETransactionName.Debug, [albums], from))), static () => Wallet.GetAlbum),
            ("presents", () => RewardManager.PayInDialog(ETransactionName.Debug, [musician, albums]), static () => Wallet.GetAlbum),
            ("draw", Draw, static () => Wallet.GetGachaKey(GachaKeyType.B)),
            ("stickers", static () => App.Instance.MusicCollectionManager.PurchaseBlindBox(2), static () => Wallet.GetGold),
            ("return", () => game.Frame(TimeSpan.FromHours(3).TotalSeconds), static () => Wallet.GetAlbum),
            ("journey", static () => Maps.Travel(Maps.GetGameLevelMapModeList().Last(static map => !map.IsShowYouAreHere)), static () => Wallet.GetAlbum),
        ];
        foreach (var (name, begin, held) in moments)
        {
            var (gain, taps) = Play(null);
            for (int tap = 0; tap <= taps; tap++)
                Assert.Equal((name, tap, gain, 0), (name, tap, Play(tap).Gain, SimManager.Instance.TargetLevelRecordState.OfflineTime));

            (long Gain, int Taps) Play(int? sleepsAfter)
            {
                long before = held();
                begin();
                int taps = GoHome(game, sleepsAfter);
                return (held() - before, taps);
            }
        }

        void Pay(AdOffer offer)
        {
            MainAdPopPage.Open(UIPageId.ExShowTicketPage, offer);
            game.Run(0.5);
            game.Tap("ExShowTicketPage/btnAd");
        }

        void Draw()
        {
            App.Instance.GachaManager.Enter();
            game.Run(0.5);
            game.Tap("GachaPage/btnCurrencyPurchase");
        }
    }

    /// <returns>The taps that it took.</returns>
    private static int GoHome(GameHost game, int? sleepsAfter = null)
    {
        int taps = 0;
        for (int rest = 0, looks = 0; rest < 3; looks++)
        {
            Assert.True(looks < 100, $"The player is stuck: {string.Join(", ", game.Texts())}");
            if (taps == sleepsAfter)
            {
                sleepsAfter = null;
                game.Frame(TimeSpan.FromDays(1).TotalSeconds);
            }
            game.Wait(0.6);
            game.CloseOffers();
            rest = SingerUIUtility.IsStayInMainPage ? rest + 1 : 0;
            if (rest == 0 && Array.Exists(WaysOn, way => IsTapped(game, way)))
                taps++;
        }
        return taps;
    }

    private static bool IsTapped(GameHost game, string way)
    {
        try
        {
            game.Tap(way);
            return true;
        }
        catch (InvalidOperationException)
        {
            return false;
        }
    }
}
