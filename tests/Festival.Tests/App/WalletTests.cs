namespace Festival.Tests;

public sealed class WalletTests
{
    private static AccountManager Wallet => App.Instance.AccountManager;

    [Fact]
    public void Diamonds_never_fall_below_nothing_and_the_change_is_announced_once()
    {
        using var game = GameHost.Start(new GameOptions { SkipGuides = true, Tune = () => AccountConfig.Instance.InitialDiamonds = 30 });
        var changes = new List<CurrencyChangedEvent>();
        MessageSystem.Register<CurrencyChangedEvent>(changes.Add);
        Wallet.CostDiamond(50);
        Assert.Equal(0, Wallet.GetDiamond);
        Assert.Equal([new CurrencyChangedEvent(30, 0, CurrencyType.Diamond)], changes);
    }

    [Fact]
    public void A_list_of_costs_is_paid_whole_or_not_at_all()
    {
        using var game = GameHost.Start(new() { SkipGuides = true });
        long gold = Wallet.GetGold;
        CostInfo tooDear = new CostInfo_Album { Value = 1 };
        var failed = new List<CostInfo>();
        Assert.False(CostUtility.Cost([new CostInfo_Gold { Value = 5 }, tooDear, new CostInfo_Diamond { Value = 1 }], failed));
        Assert.Equal([tooDear], failed);
        Assert.Equal(gold, Wallet.GetGold);
    }

    [Theory]
    [InlineData(int.MaxValue, 2)]
    [InlineData(-1, 5)]
    public void No_price_turns_into_a_gift(int number, int times)
    {
        using var game = GameHost.Start(new() { SkipGuides = true });
        var price = new GameCurrencyNum(CommonRewardType.Gold, number);
        Assert.False(GameCurrencyUtility.Check(price, times));
        Assert.ThrowsAny<Exception>(() => GameCurrencyUtility.Cost(price, times));
    }

    [Theory]
    [InlineData(9_999_999, "9,999,999")]
    [InlineData(12_345_678, "12.35M")]
    [InlineData(-20, "-20")]
    public void Counters_write_large_amounts_short(long amount, string text)
    {
        using var engine = new TestSession();
        Assert.Equal(text, FormatUtility.FormatMoney(amount));
    }

    [Theory]
    [InlineData(950, "950")]
    [InlineData(1_500, "1.5K")]
    [InlineData(999_999, "1M")]
    [InlineData(12_345_678_901, "12345.68M")]
    public void Rewards_write_amounts_shorter(long amount, string text)
    {
        using var engine = new TestSession();
        Assert.Equal(text, FormatUtility.FormatMoneyInRewardPages(amount));
    }

    [Fact]
    public void Numbers_take_the_signs_of_each_language()
    {
        using var game = GameHost.Start(new GameOptions { SkipGuides = true });
        Wallet.AddGold(1_820, true);
        game.Run(3);
        foreach (var (language, gold, share) in new[] { ("de", "1.920", "+1,5"), ("fr", "1\u00A0920", "+1,5"), ("ja", "1,920", "+1.5"), ("pt", "1.920", "+1,5"), ("en", "1,920", "+1.5") })
        {
            LocalizationHelper.CurrentLanguage = language;
            game.Frame();
            Assert.Contains(gold, game.Texts());
            Assert.Contains(gold, UiUtility.GetText("Task_CostDiamonds", 1_920));
            Assert.Equal(share, FormatUtility.FormatNumber(1.5, showPositiveSign: true));
        }
    }

    [Theory]
    [InlineData(90_061, "1d 1h")]
    [InlineData(86_401, "1d 1s")]
    [InlineData(0.4, "0s")]
    public void Times_show_their_two_largest_units(double seconds, string text)
    {
        using var game = GameHost.Start(new() { SkipGuides = true });
        Assert.Equal(text, FormatUtility.FormatTimeLocalize(seconds));
    }
}
