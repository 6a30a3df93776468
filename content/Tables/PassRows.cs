using Festival.Game.DataTables;
using static Festival.Content.CommonRewards;
using static Festival.Game.DataTables.CommonRewardType;

namespace Festival.Content;

/// <summary>The Season Ribbon: thirty levels a map, climbed with the stars that happy visitors drop.</summary>
internal sealed class PassRows : TableRows
{
    private const int Levels = 30;

    // Where visitors are served, and so may drop a star: area, facilities.
    private static readonly (int Area, int[] Items)[] Served = [(4, [1, 4]), (7, [1, 2, 3]), (8, [1]), (9, [1, 2, 3]), (13, [1, 2]), (14, [1])];

    protected override void Fill()
    {
        // On the first map its score is the player's level: the pass opens at 62.
        Map(1, announced: 45, open: 62);
        Map(2, announced: 10, open: 30);
        Map(3, announced: 10, open: 30);
    }

    private void Map(int map, int announced, int open)
    {
        int free = 0, premium = 0, luxury = 0;
        for (int level = 1; level <= Levels; level++)
        {
            var row = Level(map, level);
            Add(Tables.TbBattlePass, row);
            free += Diamonds(row.FreeReward);
            premium += Diamonds(row.PremiumReward);
            luxury += Diamonds(row.LuxuryReward);
        }
        Add(Tables.TbBattlePassConfig, new()
        {
            Id = map,
            MapId = map,
            PreRank = announced,
            OpenRank = open,
            OpenDay = 30,
            DelayCloseDay = 3,
            PremiumIapId = IAPId.BattlePass1Premium,
            LuxuryIapId = IAPId.BattlePass1Luxury,
            FreeDiamondValue = free,
            PremiumDiamondValue = premium,
            LuxuryDiamondValue = luxury,
        });

        var places = map == 1 ? Served : [.. Served, (16, [1])];
        foreach (var (area, items) in places)
        {
            Add(Tables.TbBattlePassStarDevZoneConfig, new() { Id = Ids.Area(map, area), MaxStar = 3 });
            foreach (int item in items)
            {
                int facility = Ids.Facility(map, area, item);
                // A full map serves two hundred visitors a minute; two or three stars are enough to look after.
                Add(Tables.TbBattlePassStarDropConfig, new() { Id = facility, FacilityId = facility, DropProbability = 0.012f });
            }
        }
    }

    private static BattlePassData Level(int map, int level)
    {
        bool special = level % 10 == 0;
        return new()
        {
            Id = 100 * map + level,
            MapId = map,
            Level = level,
            Exp = 40 + 6 * level, // Thirty levels take a keen collector two weeks, everybody else the season.
            SuperMark = special,
            FreeReward = special ? Pay(GachaKeyB, 1) : level % 5 == 0 ? Pay(Diamond, 3) : level % 2 == 0 ? Pay(Gold, 5) : Pay(Album, 5),
            PremiumReward = special ? Pay(GachaKeyB, 1) : level % 3 == 0 ? Pay(Diamond, 2) : Pay(Album, 5),
            LuxuryReward = special ? Pay(GachaKeyA, 1) : level % 3 == 0 ? Pay(Diamond, 3) : Pay(Gold, 10),
        };
    }

    // What a reward looks like on the page's price tags.
    private static int Diamonds(CommonRewardData reward) => reward.RewardType switch
    {
        Diamond => reward.Value,
        GachaKeyB => 30 * reward.Value,
        GachaKeyA => 100 * reward.Value,
        _ => 0,
    };
}
