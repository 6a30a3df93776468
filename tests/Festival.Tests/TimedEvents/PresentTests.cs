namespace Festival.Tests.TimedEvents;

public sealed class PresentTests
{
    private static OnlineDurationManager Online => App.Instance.OnlineDurationManager;
    private static AccountManager Wallet => App.Instance.AccountManager;

    [Fact]
    public void Only_time_that_was_played_brings_presents_and_the_next_day_brings_them_again()
    {
        using var game = Play();
        var (first, second) = (OnlineDurationManager.FreeRows[0], OnlineDurationManager.FreeRows[1]);
        for (int day = 1; day <= 2; day++)
        {
            game.Run(2);
            Assert.False(Online.Take(first));
            Assert.False(Online.MainPageEntryAttentionEnable);
            game.Run(4);
            Assert.True(Online.MainPageEntryAttentionEnable);
            Assert.True(Online.Take(first));
            Assert.False(Online.Take(first));
            Assert.False(Online.MainPageEntryAttentionEnable);
            game.Frame(1000);
            game.Run(1);
            Assert.False(Online.CanTake(second));
            game.Frame(86400);
            game.Run(1);
        }
        Assert.Equal(2, Online.PaidRewardNumberProgress);
    }

    [Fact]
    public void Free_presents_open_those_for_adverts_one_after_the_other()
    {
        using var game = Play();
        game.Run(31);
        var packs = OnlineDurationManager.AdvertRows;
        int taken = 0;
        foreach (var pack in packs)
        {
            for (int i = 0; i < pack.Number; i++)
            {
                Assert.False(Online.Take(pack));
                Assert.True(Online.Take(OnlineDurationManager.FreeRows[taken++]));
            }
            Assert.True(Online.Take(pack));
            Assert.False(Online.Take(pack));
        }
        using var later = game.Reopen(TimeSpan.FromHours(1));
        later.Run(2);
        Assert.False(Online.MainPageEntryAttentionEnable);
    }

    [Fact]
    public void A_full_tray_offers_itself_and_is_free_the_first_time()
    {
        using var game = Play();
        game.Run(31);
        if (!App.Instance.UIManager.IsPageOpen(UIPageId.OnlineDurationPage))
            Online.Enter();
        game.Run(1);
        var (first, second) = (OnlineDurationManager.AdvertRows[0], OnlineDurationManager.AdvertRows[1]);
        OpenFreePresents(first.Number);
        game.Tap("OnlineDurationAdRewardPopPage/btnSkipAd");
        game.Run(1);
        Assert.True(Online.IsTaken(first));
        OpenFreePresents(second.Number);
        game.Tap("OnlineDurationAdRewardPopPage/closeBtn");
        game.Run(1);
        Assert.True(Online.CanTake(second));
        // A present that was refused waits on the tray and says no more.
        OpenFreePresents(1);
        Assert.Equal(OnlineDurationManager.AdvertRows[2].Number == 1, App.Instance.UIManager.IsPageOpen(UIPageId.OnlineDurationAdRewardPopPage));

        void OpenFreePresents(int count)
        {
            for (; count > 0; count--)
            {
                game.Tap("OnlineDurationPage/rowList/0/RewardButton");
                game.Run(0.5);
            }
        }
    }

    [Fact]
    public void An_advert_that_runs_over_midnight_pays_and_what_is_open_then_shows_the_new_day()
    {
        using var game = Play(new(2026, 6, 1, 23, 58, 0));
        game.Run(31);
        var (first, second) = (OnlineDurationManager.AdvertRows[0], OnlineDurationManager.AdvertRows[1]);
        foreach (var row in OnlineDurationManager.FreeRows.Take(first.Number + second.Number))
            Online.Take(row);
        if (!App.Instance.UIManager.IsPageOpen(UIPageId.OnlineDurationPage))
            Online.Enter();
        game.Run(1);
        // The very first one costs nothing, also for whoever could pay.
        Wallet.AddAdTicket(1);
        game.Tap("OnlineDurationPage/BottomReward1/PackButton");
        game.Run(1);
        Assert.Equal((true, 1), (Online.IsTaken(first), Wallet.GetAdTicket));
        // The next one would take the ticket, and says so.
        var sign = App.Instance.UIManager.GetPage(UIPageId.OnlineDurationPage)!.Object.GetComponentsInChildren<OnlineDurationPage_BottomReward>()[1].AdsImage.GetComponentInChildren<Image>()!;
        Assert.Equal("adTicket", sign.Source);
        Wallet.CostAdTicket(1);
        game.Frame();
        Assert.Equal("video", sign.Source);

        Assert.True(game.RunUntil(static () => AppTimeUtil.GetSecondsToNextDay() < 2, 120));
        game.Tap("OnlineDurationPage/BottomReward2/PackButton");
        game.Run(5);
        Assert.False(Online.IsTaken(second));
        game.WatchAdvert();
        Assert.True(Online.IsTaken(second));
        game.Run(2);
        Assert.Equal((false, false, 0), (Online.IsTaken(first), Online.IsTaken(second), Online.AdRewardNumberProgressToday));

        game.Run(31);
        foreach (var row in OnlineDurationManager.FreeRows.Take(first.Number - 1))
            Online.Take(row);
        game.Tap("OnlineDurationPage/rowList/0/RewardButton");
        game.Run(0.5);
        Assert.True(App.Instance.UIManager.IsPageOpen(UIPageId.OnlineDurationAdRewardPopPage));
        game.Frame(86400);
        game.Run(2);
        Assert.False(App.Instance.UIManager.IsPageOpen(UIPageId.OnlineDurationAdRewardPopPage));
    }

    [Fact]
    public void A_full_pig_pays_once_also_when_the_purchase_arrives_after_a_restart()
    {
        using var game = Play();
        game.Run(16);
        for (int i = 0; i < 3; i++)
            Assert.True(Online.Take(OnlineDurationManager.FreeRows[i]));
        long diamonds = Wallet.GetDiamond;
        Session.Current.Get<OrderBook>().Add(TableManager.Tables.TbIap.Get(OnlineDurationManager.PigProduct).Sku, 0);
        using var later = game.Reopen(TimeSpan.FromMinutes(1));
        later.Run(2);
        Assert.Equal((diamonds + OnlineDurationManager.GetTotalPaidRewardValue(), 0), (Wallet.GetDiamond, Online.PaidRewardNumberProgress));
        using var again = later.Reopen(TimeSpan.FromMinutes(1));
        again.Run(2);
        Assert.Equal(diamonds + OnlineDurationManager.GetTotalPaidRewardValue(), Wallet.GetDiamond);
    }

    [Theory]
    [InlineData(0.04, true, 1)]
    [InlineData(1, true, 1)]
    [InlineData(15.2, false, 0)]
    [InlineData(33, true, 0)]
    [InlineData(1100, true, 0)]
    [InlineData(-400, true, 1)]
    public void Pigs_come_and_go_however_long_nobody_looks(double days, bool isHere, int inside)
    {
        using var game = Play();
        game.Run(7);
        Online.Take(OnlineDurationManager.FreeRows[0]);
        using var later = game.Reopen(TimeSpan.FromDays(days));
        later.Run(2);
        Assert.Equal((isHere, inside), (Online.IsPigHere, Online.PaidRewardNumberProgress));
        Assert.InRange(Online.PigSecondsLeft, isHere ? 1 : 0, isHere ? (long)StoreConfig.Instance.OnlineDurationDuration : 0);
    }

    private static GameHost Play(DateTime? utc = null) => GameHost.Start(new()
    {
        Utc = utc ?? new(2026, 6, 1, 8, 0, 0),
        SkipGuides = true,
        Tune = static () =>
        {
            StoreConfig.Instance.OnlineDurationUnlockLevel = 1;
            foreach (var row in OnlineDurationManager.FreeRows)
                row.Time = 5 * row.Id;
            foreach (var row in OnlineDurationManager.PigRows)
                row.Number = 1;
        },
    });
}
