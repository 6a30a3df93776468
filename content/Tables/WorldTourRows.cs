using Festival.Game.DataTables;
using static Festival.Content.Rewards;

namespace Festival.Content;

/// <summary>Concerts abroad: five agency levels with eight concerts each, from next door to the Moon.</summary>
internal sealed class WorldTourRows : TableRows
{
    private static readonly int[] Places = [3, 4, 5, 5, 6];
    private static readonly int[] ConcertsToRise = [8, 15, 25, 40, 60];
    private static readonly int[] Fame = [200, 350, 600, 1000, 1600];
    private static readonly int[] Minutes = [15, 20, 30, 45, 60, 90, 120, 180];
    private static readonly int[] Musicians = [2, 2, 3, 3, 3, 4, 4, 4];

    protected override void Fill()
    {
        for (int level = 1; level <= 5; level++)
        {
            Add(Tables.TbWorldTourAgencyLevel, new()
            {
                Id = level,
                LeveConditions = [new AgencyLevelUpCondition_TourNum { Value = ConcertsToRise[level - 1] }],
                CompleteRewards = [Diamonds(30)],
                Refresh = 10,
                TourNumber = Places[level - 1],
                QualityNumber = 1,
                AdRefreshMin = 2,
                AdRefreshMax = 4,
                AutoRefreshMin = 1,
                AutoRefreshMax = 3,
                UIPrefabPath = $"TourArea{level}",
            });
            for (int n = 1; n <= 8; n++)
                Concert(level, n);
            for (int n = 1; n <= 3; n++)
                VideoConcert(level, n);
        }
    }

    private void Concert(int level, int n) => Add(Tables.TbWorldTourShowAction, new()
    {
        Id = 100 * level + n,
        BelongedAreaId = level,
        NameIdt = $"Tour_{100 * level + n}_Name",
        DescIdt = $"Tour_{100 * level + n}_Desc",
        Weight = n switch { <= 4 => 30, <= 7 => 15, _ => 5 },
        Quanlity = n switch { <= 4 => WorldTourActionQualityType.Green, <= 7 => WorldTourActionQualityType.Purple, _ => WorldTourActionQualityType.Orange },
        FameRequirement = FameFor(level, n),
        MaxAssignCount = Musicians[n - 1],
        DurationSeconds = 60 * Minutes[n - 1],
        CompleteRewards = [Albums((6 + 2 * n) * (4 + level) / 5), Extra(n)],
        BuildingImagePath = $"tourVenue{n}",
    });

    private static RewardInfo Extra(int n) => n switch
    {
        1 or 5 => Gold(15),
        2 or 6 => Gold(12),
        3 => Diamonds(4),
        4 => CashMinutes(5),
        7 => Diamonds(6),
        _ => KeyA(),
    };

    private void VideoConcert(int level, int n) => Add(Tables.TbWorldTourAdShowAction, new()
    {
        Id = 900 + 10 * (level - 1) + n,
        BelongedAreaId = level,
        NameIdt = $"Tour_{900 + n}_Name",
        DescIdt = $"Tour_{900 + n}_Desc",
        FameRequirement = FameFor(level, 3),
        Weight = 10,
        MaxAssignCount = Musicians[2],
        CompleteRewards = [n switch { 1 => Albums(10), 2 => Gold(10), _ => Diamonds(3) }],
        BuildingImagePath = $"tourVideo{n}",
    });

    private static int FameFor(int level, int n) => Fame[level - 1] * (6 + n) / 10;
}
