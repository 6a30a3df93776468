using Festival.Game.DataTables;
using static Festival.Content.CommonRewards;
using static Festival.Content.Rewards;

namespace Festival.Content;

/// <summary>The Wobbly Stage: three seasons in turn, four stages each, and a stall that takes tapes.</summary>
internal sealed class TalentShowRows : TableRows
{
    private const int StagesPerSeason = 4;
    private static readonly int[] RecommendedFame = [300, 600, 1000, 1500];

    protected override void Fill()
    {
        for (int season = 1; season <= 3; season++)
            Season(season);

        Perk(1, "Socks", new TheVocalMiniGamePerkEffect_FameIncrease { IncreasePercent = 0.1f });
        Perk(2, "Tea", new TheVocalMiniGamePerkEffect_CurrencyReward { Reward = Albums(8) });
        Perk(3, "Cousin", new TheVocalMiniGamePerkEffect_CurrencyReward { Reward = Tapes(15) });

        Add(Tables.TbTheVocalMiniGameSlotDefaultSequence, new()
        {
            Id = 1,
            Slot1SequencePath = ["talentSway", "talentStep", "talentJump", "talentSpin"],
            Slot2SequencePath = ["talentStep", "talentSway", "talentSpin", "talentJump"],
            Slot3SequencePath = ["talentSway", "talentJump", "talentStep", "talentSpin"],
            Slot4SequencePath = ["talentStep", "talentSpin", "talentJump", "talentSway"],
            Slot5SequencePath = ["talentSway", "talentStep", "talentSpin", "talentJump"],
        });
        for (int line = 1; line <= 30; line++)
            Add(Tables.TbTheVocalChat, new() { Id = line, Content = $"Talent_Chat_{line}" });
        for (int name = 1; name <= 80; name++)
            Add(Tables.TbTheVocalRandomName, new() { Id = name, Name = $"Rival_{name}_Name" });

        Tasks();
        Stalls();
        Rank();
    }

    private void Season(int season)
    {
        Add(Tables.TbTheVocalTheme, new()
        {
            Id = season,
            NameIdt = $"Talent_{season}_Name",
            Duration = 3 * 24 * 60,
            UIPrefabPath = $"TalentSeason{season}",
            ThemeLogoPath = $"talentLogo{season}",
            ThemeScenePrefabPath = $"TalentScene{season}",
        });
        for (int stage = 1; stage <= StagesPerSeason; stage++)
            Add(Tables.TbTheVocalStage, new()
            {
                Id = 10 * season + stage,
                BelongedThemeId = season,
                MulitNum = stage,
                NameIdt = $"Talent_{season}_{stage}_Name",
                RecommendFame = RecommendedFame[stage - 1],
                CostShowTicket = 1,
                StageTargetList =
                [
                    new() { TargetScore = 30, Reward = Albums(6 * stage) },
                    new() { TargetScore = 60, Reward = Tapes(10 * stage) },
                    new() { TargetScore = 100, Reward = Diamonds(2 * stage) },
                ],
            });
    }

    private void Perk(int id, string name, TheVocalMiniGamePerkEffect effect)
    {
        Add(Tables.TbTheVocalMiniGamePerk, new() { Id = id, PerkCostType = 0, DiamondCost = 5, NameIdt = $"Talent_Perk_{name}", PerkEffect = effect, PerkLogoPath = $"talentPerk{name}" });
        Add(Tables.TbTheVocalMiniGamePerk, new() { Id = 10 + id, PerkCostType = 1, NameIdt = $"Talent_Perk_{name}", PerkEffect = effect, PerkLogoPath = $"talentPerk{name}" });
    }

    private void Tasks()
    {
        Task(1, TheVocalTaskType.Daily, TheVocalTaskPurpose.LoginGame, [1], new RewardInfo_ShowTicket { Value = 1 });
        Task(2, TheVocalTaskType.Daily, TheVocalTaskPurpose.OpenGachaBox, [1], Tapes(5));
        Task(3, TheVocalTaskType.Daily, TheVocalTaskPurpose.CostDiamonds, [30], new RewardInfo_ShowTicket { Value = 1 });
        Task(11, TheVocalTaskType.Challenge, TheVocalTaskPurpose.LoginGame, [7], Tapes(20));
        Task(12, TheVocalTaskType.Challenge, TheVocalTaskPurpose.LoginGame, [30], KeyB(), after: 11);
        Task(13, TheVocalTaskType.Challenge, TheVocalTaskPurpose.OpenGachaBox, [20], Tapes(30));
        Task(14, TheVocalTaskType.Challenge, TheVocalTaskPurpose.OpenGachaBox, [60], KeyB(), after: 13);
        Task(15, TheVocalTaskType.Challenge, TheVocalTaskPurpose.GainMusician, [1, 8], Tapes(30));
        Task(16, TheVocalTaskType.Challenge, TheVocalTaskPurpose.GainMusician, [2, 6], KeyA(), after: 15);
        Task(17, TheVocalTaskType.Challenge, TheVocalTaskPurpose.GainMusician, [3, 3], KeyS(), after: 16);
    }

    private void Task(int id, TheVocalTaskType type, TheVocalTaskPurpose purpose, List<int> numbers, RewardInfo reward, int? after = null) => Add(Tables.TbTheVocalTask, new()
    {
        Id = id,
        TaskType = type,
        TaskPurpose = purpose,
        IntParameterList = numbers,
        PreTaskId = after,
        Rewards = reward,
        DescIdt = TaskTexts.For($"{purpose}", numbers, type == TheVocalTaskType.Challenge),
    });

    // Ten tapes for four albums is the fixed rate; everything rarer is sold a few times only.
    private void Stalls()
    {
        Stall(1, [Item(1, 10, Albums(4), -1), Item(2, 15, Gold(10), 5), Item(3, 15, CashMinutes(3), 5), Item(4, 20, new RewardInfo_MusicianFragmentB { Value = 1 }, 4), Item(5, 20, new RewardInfo_AdTicket { Value = 1 }, 3), Item(6, 120, KeyB(), 1)]);
        Stall(2, [Item(11, 10, Albums(4), -1), Item(12, 15, Gold(10), 5), Item(13, 15, CashMinutes(3), 5), Item(14, 50, new RewardInfo_MusicianFragmentA { Value = 1 }, 2), Item(15, 30, Diamonds(3), 2), Item(16, 350, KeyA(), 1)]);
    }

    private void Stall(int group, List<TheVocalShopItemInfo> items) => Add(Tables.TbTheVocalShop, new() { GroupId = group, ShopItemList = items, LimiteTime = 7 * 24 * 60 });

    private static TheVocalShopItemInfo Item(int id, int tapes, RewardInfo goods, int times) => new() { Id = id, Socre = tapes, SortId = id, Goods = goods, Quantity = times };

    private void Rank()
    {
        // The first row that the player's level reaches counts, so the highest stands first.
        Add(Tables.TbTheVocalRankInit, new() { Id = 1, PlayerLevel = 600, RankRangeMin = 14, RankRangeMax = 18 });
        Add(Tables.TbTheVocalRankInit, new() { Id = 2, PlayerLevel = 250, RankRangeMin = 17, RankRangeMax = 21 });
        Add(Tables.TbTheVocalRankInit, new() { Id = 3, PlayerLevel = 0, RankRangeMin = 20, RankRangeMax = 24 });

        Add(Tables.TbTheVocalRankVolatility, new() { Id = 1, RankRangeMin = 1, RankRangeMax = 5, Weight = 0.3f, FrameStatic = 3 });
        Add(Tables.TbTheVocalRankVolatility, new() { Id = 2, RankRangeMin = 6, RankRangeMax = 14, Weight = 0.2f, FrameStatic = 2 });
        Add(Tables.TbTheVocalRankVolatility, new() { Id = 3, RankRangeMin = 15, RankRangeMax = 24, Weight = 0.2f, FrameStatic = 1 });

        for (int place = 1; place <= 10; place++)
            Add(Tables.TbTheVocalRankReward, new() { Id = place, Rewards = [Pay(CommonRewardType.Album, place == 1 ? 15 : place <= 3 ? 10 : 5)] });
    }
}
