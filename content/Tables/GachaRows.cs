using Festival.Game.DataTables;
using static Festival.Game.DataTables.MusicianQualityType;

namespace Festival.Content;

/// <summary>Busker's Hat, Backstage Trunk and Wardrobe of Legends: three veils each, one of them lifts.</summary>
internal sealed class GachaRows : TableRows
{
    private const int SlotsPerPool = 3;
    private const int Day = 86_400;

    protected override void Fill()
    {
        Pool(1, GachaBoxType.MusicianBoxB, CommonRewardType.GachaKeyB, level: 3, missingKey: 30, veils: [C, B, A], weights: [(C, 50), (B, 42), (A, 8)], sureAfter: 10, sure: A, freeDraws: (2, Day, 14_400));
        Pool(2, GachaBoxType.MusicianBoxA, CommonRewardType.GachaKeyA, level: 40, missingKey: 100, veils: [B, A, S], weights: [(B, 60), (A, 34), (S, 6)], sureAfter: 12, sure: S, freeDraws: (1, 2 * Day, 0));
        Pool(3, GachaBoxType.MusicianBoxS, CommonRewardType.GachaKeyS, level: 230, missingKey: 300, veils: [A, S, S], weights: [(B, 15), (A, 60), (S, 25)], sureAfter: 6, sure: S, freeDraws: (0, 0, 0));

        for (int musician = 1; musician <= 36; musician++)
        {
            var pools = new List<int>();
            if (musician <= 24)
                pools.Add(1);
            if (musician is >= 9 and <= 33)
                pools.Add(2);
            if (musician >= 15)
                pools.Add(3);
            Add(Tables.TbGachaRewardItem, new() { Id = musician, HasThisAircraftPool = pools });
        }

        Quality(C, CommonRewardType.MusicianFragmentC, gold: 1);
        Quality(B, CommonRewardType.MusicianFragmentB, gold: 2);
        Quality(A, CommonRewardType.MusicianFragmentA, gold: 4);
        Quality(S, CommonRewardType.MusicianFragmentS, gold: 8);

        // The shop's single boxes, the older way to the same musicians.
        Box(1, GachaBoxType.MusicianBoxB, GachaKeyType.B, diamonds: 30, c: 50, b: 42, a: 8, s: 0);
        Box(2, GachaBoxType.MusicianBoxA, GachaKeyType.A, diamonds: 100, c: 0, b: 60, a: 34, s: 6);
        Box(3, GachaBoxType.MusicianBoxS, GachaKeyType.S, diamonds: 300, c: 0, b: 15, a: 60, s: 25);
    }

    private void Pool(int id, GachaBoxType kind, CommonRewardType key, int level, int missingKey, List<MusicianQualityType> veils,
        (MusicianQualityType, int)[] weights, int sureAfter, MusicianQualityType sure, (int Count, int Seconds, int WithoutVideo) freeDraws)
    {
        List<GameCurrencyNum> OneKeyEach() => [.. Enumerable.Range(0, SlotsPerPool).Select(_ => new GameCurrencyNum { Type = key, Num = 1 })];

        Add(Tables.TbGachaPool, new()
        {
            Id = id,
            GachaBoxType = kind,
            NameIdt = $"Pool_{id}_Name",
            UnlockPlayerLevel = level,
            DedicatedCurrencyPriceA = OneKeyEach(),
            DedicatedCurrencyPriceB = OneKeyEach(),
            DedicatedCurrencyPriceC = OneKeyEach(),
            PriceDiscountC = [100, 100, 100],
            DedicatedCurrencyExchangePrice = new() { Type = CommonRewardType.Diamond, Num = missingKey },
            AdsPayMaxTimesInDay = freeDraws.Count,
            AdsResetCD = freeDraws.Seconds,
            NoAdsPayCD = freeDraws.WithoutVideo,
            PityRewardList = [new() { MinTriggeredPityCount = sureAfter, Weight = new() { MusicianQuality = sure, Weight = 1 } }],
            SlotIds = [.. Enumerable.Range(1, SlotsPerPool).Select(slot => 10 * id + slot)],
            PointAddNum = 1,
            MusicianQualitys = veils,
        });

        for (int slot = 1; slot <= SlotsPerPool; slot++)
            Add(Tables.TbGachaSlot, new()
            {
                Id = 10 * id + slot,
                DrawFromPoolWeight = Weights(weights),
                SlotBePickWeight = Weights((C, 10), (B, 10), (A, 7), (S, 4)),
                NewAircraftBonusWeight = Weights((C, 4), (B, 4), (A, 4), (S, 4)),
            });

        Add(Tables.TbGachaPhaseReward, new()
        {
            GroupId = id,
            GachaPhaseRewardList =
            [
                Phase(1, 5, CommonRewardType.Diamond, 10),
                Phase(2, 12, CommonRewardType.Album, 20),
                Phase(3, 20, CommonRewardType.GachaKeyB, 1),
                Phase(4, 30, CommonRewardType.Diamond, 20),
                Phase(5, 45, CommonRewardType.GachaKeyA, 1),
                Phase(6, 60, CommonRewardType.GachaKeyS, 1),
            ],
        });
    }

    private void Quality(MusicianQualityType quality, CommonRewardType fragment, int gold)
    {
        Add(Tables.TbGachaDuplicateRefund, new() { MusicianQuality = quality, RefundContent = new() { Type = fragment, Num = 1 } });
        Add(Tables.TbGachaExtraReward, new() { MusicianQuality = quality, ExtraReward = new() { Type = CommonRewardType.Gold, Num = gold } });
        Add(Tables.TbOldGachaExtraRewardInfo, new() { MusicianQuality = quality, ExtraReward = new() { Type = CommonRewardType.Gold, Num = gold } });
    }

    private void Box(int id, GachaBoxType kind, GachaKeyType key, int diamonds, float c, float b, float a, float s)
    {
        Add(Tables.TbGachaBoxConfig, new() { Id = id, GachaBoxType = kind, DiamondCost = diamonds, GachaKeyType = key });
        Add(Tables.TbGachaBoxPool, new() { Id = id, GachaBoxType = kind, WeightC = c, WeightB = b, WeightA = a, WeightS = s });
    }

    private static GachaPhaseRewardInfo Phase(int id, int points, CommonRewardType reward, int value) =>
        new() { Id = id, Points = points, RewardType = reward, RewardValue = value };

    private static List<GachaWeightInfo> Weights(params (MusicianQualityType Quality, int Weight)[] weights) =>
        [.. weights.Select(entry => new GachaWeightInfo { MusicianQuality = entry.Quality, Weight = entry.Weight })];
}
