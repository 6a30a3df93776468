namespace Festival.Tests.Musicians;

public sealed class MusicianTests
{
    /// <summary>One of each quality, from C to S; the first is a starter.</summary>
    private const int Beginner = 1, Solid = 10, Star = 31;

    private static MusicianManager Musicians => App.Instance.MusicianManager;
    private static AccountManager Wallet => App.Instance.AccountManager;

    private static GameHost Start() => GameHost.Start(new() { SkipGuides = true });

    [Fact]
    public void Practice_is_paid_for_ends_at_the_rank_and_lasts()
    {
        using var game = Start();
        var musician = Musicians.GetMusicianModel(Beginner)!;
        Assert.False(Musicians.LevelUpMusician(musician));
        Wallet.AddAlbum(10_000);
        int cap = musician.RankLimitLevel, fame = musician.Fame, spent = 0;

        while (!musician.IsMaxLevel)
        {
            spent += musician.NextLevelCosts!.Sum(CostUtility.AmountOf);
            int promised = musician.ShowIncomeCurrent + musician.ShowIncomeGrowthNextLevel;
            Assert.True(Musicians.LevelUpMusician(musician));
            Assert.Equal(promised, musician.ShowIncomeCurrent);
        }
        Assert.False(Musicians.LevelUpMusician(musician));
        spent += musician.NextRankCosts!.Sum(CostUtility.AmountOf);
        Assert.True(Musicians.RankUpMusician(musician));
        Assert.True(musician.Fame > fame && musician.RankLimitLevel > cap);
        Assert.Equal(10_000 - spent, Wallet.GetAlbum);

        using var morning = game.Reopen(TimeSpan.FromHours(10));
        Assert.Equal((cap, 1, cap - 1), (Musicians.GetMusicianLevel(Beginner), Musicians.GetRank(Beginner), Musicians.GetMusicianQualityUpgradeCounter(MusicianQualityType.C)));
    }

    [Fact]
    public void Whoever_comes_twice_brings_a_fragment()
    {
        using var game = Start();
        Musicians.UnlockMusician(Solid);
        Assert.True(Musicians.HasNewMusicianAvailable);
        Musicians.UnlockMusician(Solid);
        Assert.Equal((5, 1, 1), (Musicians.UnlockedMusicianCount, Musicians.GetMusicianLevel(Solid), Musicians.GetMusicianFragmentAmount(MusicianQualityType.B)));
    }

    /// <summary>The better of two careers stays, the other is paid back.</summary>
    [Theory]
    [InlineData(Beginner, 5, 10)]
    [InlineData(Beginner, 10, 5)]
    [InlineData(Star, 30, 4)]
    [InlineData(Star, 4, 30)]
    public void A_practised_musician_who_is_there_already_costs_nothing_twice(int id, int ownLevel, int grantedLevel)
    {
        using var game = Start();
        Musicians.UnlockMusician(id, ownLevel);
        var musician = Musicians.GetMusicianModel(id)!;
        long albums = Wallet.GetAlbum;
        int fragments = Musicians.GetMusicianFragmentAmount(musician.QualityType);
        int lower = Math.Min(ownLevel, grantedLevel);
        int practice = Enumerable.Range(1, lower - 1).Sum(level => Musicians.GetMusicianLevelUpCost(id, level)!.Sum(CostUtility.AmountOf));

        Musicians.UnlockMusician(id, grantedLevel);

        Assert.Equal(Math.Max(ownLevel, grantedLevel), musician.Level);
        Assert.True(musician.Level <= musician.RankLimitLevel);
        Assert.Equal((albums + practice, fragments + 1), (Wallet.GetAlbum, Musicians.GetMusicianFragmentAmount(musician.QualityType)));
    }

    [Fact]
    public void The_list_shows_the_free_the_busy_and_the_strangers_and_leads_round_the_owned()
    {
        using var game = Start();
        Musicians.UnlockMusician(Star);
        Musicians.UnlockMusician(Solid);

        var sections = Musicians.GetCategorisedData_MusicianListPage(MusicianSortType.Quality, isSortDescending: true);

        Assert.Equal([MusicianSubCategoryType.NotPerforming, MusicianSubCategoryType.Performing, MusicianSubCategoryType.None], sections.Select(section => section.SubCategoryType));
        Assert.Equal([Star, Solid], sections[0].Models.Select(musician => musician.Id));
        Assert.Equal([9, 1, 2, 3], sections[1].Models.Select(musician => musician.Id));
        Assert.Equal((Star, 3), (Musicians.GetAdjoinCategorisedMusician(3, true)!.Id, Musicians.GetAdjoinCategorisedMusician(Star, false)!.Id));
    }

    [Fact]
    public void Saves_of_the_first_version_get_ranks_from_levels_and_fragments_by_quality()
    {
        using var game = Start();
        var old = new GameRecord
        {
            MusicianSystemVersion = MusicianSystemVersion.Init,
            MusicianRecords = [new() { Id = Beginner, Level = 29 }, new() { Id = 2, Level = 30 }, new() { Id = 4, Level = 99 }, new() { Id = 999, Level = 5 }],
            MusicianFragmentRecords = [new() { MusicianId = 10, Amount = 2 }, new() { MusicianId = 11, Amount = 3 }, new() { MusicianId = 999, Amount = 7 }],
            MusicianFragmentQualityB = 1,
        };
        Musicians.Load(old);
        Assert.Equal([(29, 0), (30, 2), (40, 2), (0, 0)], new[] { Beginner, 2, 4, 999 }.Select(id => (Musicians.GetMusicianLevel(id), Musicians.GetRank(id))));
        Assert.Equal(6, Musicians.GetMusicianFragmentAmount(MusicianQualityType.B));
    }
}
