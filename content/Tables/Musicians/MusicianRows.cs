using Festival.Game.DataTables;
using static Festival.Game.DataTables.MusicianQualityType;

namespace Festival.Content;

/// <summary>Everybody who can be hired, and how they grow.</summary>
internal sealed class MusicianRows : TableRows
{
    /// <summary>The second of the Dob Twins.</summary>
    private const int SecondTwin = 37;

    /// <summary>A quality: cash per listener, recordings of a show, their chance and number of better ones, fame and albums per level, and the highest level of each rank.</summary>
    private sealed record Quality(MusicianQualityType Type, int Income, int Mood, float SparkChance, int Sparks, int Fame, double Albums, int[] LevelCaps);

    private static readonly Quality[] Qualities =
    [
        new(C, 10, 2, 0.05f, 1, 4, 0.6, [20, 30, 40]),
        new(B, 15, 3, 0.10f, 1, 5, 1.0, [20, 35, 50, 60]),
        new(A, 25, 4, 0.15f, 2, 7, 1.4, [25, 40, 55, 65, 75]),
        new(S, 47, 6, 0.25f, 3, 10, 2.0, [25, 40, 55, 70, 80, 90]),
    ];

    protected override void Fill()
    {
        for (int id = 1; id <= 36; id++)
            AddMusician(id, Of(id <= 8 ? C : id <= 20 ? B : id <= 30 ? A : S));
        for (int id = 1; id <= SecondTwin; id++)
            Add(Tables.TbMusicianActor, new() { Id = id, Name = $"Musician {id}", PrefabPath = $"musician{id:00}" });
        for (int level = 1; level <= Qualities.Max(quality => quality.LevelCaps[^1]); level++)
            Add(Tables.TbMusicianPromote, Level(level));
        foreach (var quality in Qualities)
        {
            Add(Tables.TbMusicianQuality, new() { Id = (int)quality.Type + 2, QualityType = quality.Type, Name = $"Musician_Quality_{quality.Type}", MaxLevel = quality.LevelCaps[^1] });
            Add(Tables.TbMusicianRankUp, new() { QualityType = quality.Type, RankInfoList = [.. quality.LevelCaps.Select((cap, rank) => Rank(quality, rank, cap))] });
        }
        AddExchange(C, CommonRewardType.MusicianFragmentC, 10, diamonds: 10);
        AddExchange(B, CommonRewardType.MusicianFragmentB, 10, diamonds: 25);
        AddExchange(A, CommonRewardType.MusicianFragmentA, 10, diamonds: 60);
        AddExchange(S, CommonRewardType.MusicianFragmentS, 5, diamonds: 150);
    }

    private static Quality Of(MusicianQualityType type) => Qualities.Single(quality => quality.Type == type);

    // Of three musicians in a row one draws crowds, one makes mood and one gives goosebumps.
    private void AddMusician(int id, Quality quality)
    {
        int income = id % 3 == 1 ? Growth.Round(1.15 * quality.Income) : quality.Income;
        Add(Tables.TbMusicianInfo, new()
        {
            Id = id,
            QualityType = quality.Type,
            Name = $"Musician_{id}_Name",
            Desc = $"Musician_{id}_Desc",
            BaseShowIncome = income,
            // Only shown, on the stage's page: what a listener pays for this musician.
            BaseMusicStudioBonus = income,
            BaseProducedDVAmount = quality.Mood + (id % 3 == 2 ? 1 : 0),
            BaseHigherQualityDVChance = quality.SparkChance + (id % 3 == 0 ? 0.1f : 0),
            BaseHigherQualityDVAmount = quality.Sparks,
            DefaultAvatarImagePath = $"musician{id:00}",
            DefaultActorsId = id == 3 ? [id, SecondTwin] : [id],
            UsedShowSequences = ["showSong", "showSolo", "showCrowd"],
            GachaSequence = "gachaReveal",
        });
    }

    private static MusicianPromoteData Level(int level) => new()
    {
        Id = level,
        StarNum = level / 10,
        QualityData1 = Level(Of(B), level),
        QualityData2 = Level(Of(A), level),
        QualityData3 = Level(Of(S), level),
        QualityData4 = Level(Of(C), level),
    };

    private static MusicianPromoteQualityData Level(Quality quality, int level)
    {
        int income = (int)Math.Ceiling(quality.Income * (Math.Pow(1.07, level - 1) - 1));
        return new()
        {
            UpgredeCosts = [new CostInfo_Album { Value = Math.Max(1, Growth.Round(quality.Albums * (2 + level / 2.0))) }],
            AttributeIncrease =
            [
                new AttributeIncrease_ShowIncome { Value = income },
                new AttributeIncrease_MusicStudioBonus { Value = income },
                new AttributeIncrease_ProducedDVAmount { Value = level / 10 },
                new AttributeIncrease_HigherQualityDVChance { Value = 0.002f * (level - 1) },
                new AttributeIncrease_HigherQualityDVAmount { Value = level / 20 },
            ],
            FameValue = quality.Fame * (9 + level),
        };
    }

    private static MusicianRankInfo Rank(Quality quality, int rank, int levelCap) => new()
    {
        Rank = rank,
        MaxLevelAtThisRank = levelCap,
        Costs = rank == 0 ? [] : RankCosts(quality.Type, rank),
        AttributeIncrease = [new AttributeIncrease_ShowIncome { Value = quality.Income * rank }, new AttributeIncrease_MusicStudioBonus { Value = quality.Income * rank }],
        FameIncrease = 20 * rank,
    };

    private static List<CostInfo> RankCosts(MusicianQualityType quality, int rank) => quality switch
    {
        C => [new CostInfo_Album { Value = 40 * rank }],
        B => [new CostInfo_Album { Value = 20 * rank }, FragmentsB(2 * rank)],
        A => [new CostInfo_Album { Value = 30 * rank }, FragmentsB(3 * rank), FragmentsA(rank)],
        _ when rank == 1 => [new CostInfo_Album { Value = 30 }, FragmentsA(2)],
        _ => [new CostInfo_Album { Value = 30 * rank }, FragmentsA(2 * rank), new CostInfo_MusicianFragmentQuality3 { Count = rank - 1 }],
    };

    private static CostInfo_MusicianFragmentQuality1 FragmentsB(int count) => new() { Count = count };
    private static CostInfo_MusicianFragmentQuality2 FragmentsA(int count) => new() { Count = count };

    private void AddExchange(MusicianQualityType quality, CommonRewardType fragment, int count, int diamonds) => Add(Tables.TMusicianClipExchangeConfig, new()
    {
        Id = quality,
        ExchangeValue = new() { RewardType = fragment, Value = count },
        DiamondValue = [new() { RewardType = CommonRewardType.Diamond, Value = diamonds }],
    });
}
