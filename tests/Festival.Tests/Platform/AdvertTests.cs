namespace Festival.Tests.Platform;

public sealed class AdvertTests
{
    [Fact]
    public void An_advert_pays_once_when_watched_and_not_when_closed()
    {
        using var game = GameHost.Start(new GameOptions { SkipGuides = true });
        var rewards = new List<object?>();

        App.Instance.AdManager.ShowRewardVideo(VideoSceneId.ExCash, rewards.Add, param: "closed");
        game.Run(0.1);
        game.Tap("AdsDummyCanvas/closeRewardedVideo");
        Assert.Empty(rewards);

        App.Instance.AdManager.ShowRewardVideo(VideoSceneId.ExCash, rewards.Add, param: "watched");
        game.Run(0.1);
        Assert.Equal(0, Session.Current.Get<AudioOutput>().Volume);
        game.WatchAdvert();
        Assert.Equal(["watched"], rewards);
        Assert.Equal(1, Session.Current.Get<AudioOutput>().Volume);
    }

    [Fact]
    public void Whoever_has_bought_a_game_without_adverts_is_paid_at_once()
    {
        using var game = GameHost.Start(new() { SkipGuides = true });
        App.Instance.AccountManager.SetNoAds(true);
        bool isPaid = false;
        App.Instance.AdManager.ShowRewardVideo(VideoSceneId.QuickPass, _ => isPaid = true);
        Assert.True(isPaid);
    }

    [Fact]
    public void The_back_key_closes_the_advert_and_not_the_offer_below()
    {
        using var game = GameHost.Start(new GameOptions { SkipGuides = true });
        App.Instance.UIManager.OpenPage(UIPageId.BoostProfitPage);
        game.Run(1);
        game.Tap("BoostProfitPage/btnAd");
        game.Back();
        game.Run(1);
        Assert.True(App.Instance.UIManager.IsPageOpen(UIPageId.BoostProfitPage));
        Assert.False(App.Instance.SimManager.IsBoostProfit);
        game.Back();
        game.Run(1);
        Assert.True(App.Instance.UIManager.IsMainPage);
    }

    [Fact]
    public void A_double_click_spends_one_ticket()
    {
        using var game = GameHost.Start(new() { SkipGuides = true });
        var wallet = App.Instance.AccountManager;
        wallet.AddAdTicket(5);
        App.Instance.UIManager.OpenPage(UIPageId.BoostProfitPage);
        game.Run(1);
        for (int left = 4; left >= 3; left--)
        {
            game.Tap("BoostProfitPage/btnAdTicket");
            game.Run(0.1);
            game.Tap("BoostProfitPage/btnAdTicket");
            Assert.Equal(left, wallet.GetAdTicket);
            game.Run(0.5);
        }
    }

    [Fact]
    public void A_ticket_pays_at_once_and_is_spent_in_the_same_save()
    {
        using var game = GameHost.Start(new() { SkipGuides = true });
        var wallet = App.Instance.AccountManager;
        wallet.AddAdTicket(1);
        long saves = RecordManager.CurrentRecord!.recordId;
        int events = 0;
        MessageSystem.Register<AdVideoRewardAcquireEvent>(_ => events++);
        for (int i = 0; i < 2; i++)
            App.Instance.AdManager.ShowRewardVideo(VideoSceneId.QuickPass, _ => wallet.AddGold(5), isAdTicket: true);
        Assert.Equal((1, 0L, (int)saves + 1), (events, wallet.GetAdTicket, RecordManager.CurrentRecord.recordId));
    }
}
