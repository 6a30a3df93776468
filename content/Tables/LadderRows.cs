using Festival.Game.DataTables;
using static Festival.Content.CommonRewards;
using static Festival.Game.DataTables.CommonRewardType;

namespace Festival.Content;

/// <summary>Pip's Ladder: ten steps, one after the other, for three days. Then Pip rests for four.</summary>
internal sealed class LadderRows : TableRows
{
    protected override void Fill()
    {
        Ladder(1, Gold, Album, MysteryBoxesStar2);
        Ladder(2, Album, Gold, MysteryBoxesStar3);
    }

    private void Ladder(int group, CommonRewardType first, CommonRewardType second, CommonRewardType box)
    {
        Add(Tables.TbLadderGiftReward, new()
        {
            GroupId = group,
            LifeTime = 3 * 24 * 60,
            CD = 4 * 24 * 60,
            LadderGiftIRewardInfoList =
            [
                Free(1, Pay(first, 5)),
                Free(2, Pay(second, 5)),
                Video(3, Pay(first, 10)),
                Free(4, Pay(Diamond, 2)),
                Present(5, IAPId.LadderGift1, Pay(GachaKeyB, 1), Pay(second, 10)),
                Free(6, Pay(first, 5)),
                Video(7, Pay(CommonRewardType.Cash, 3)),
                Present(8, IAPId.LadderGift2, Pay(first, 20), Pay(second, 20)),
                Free(9, Pay(Diamond, 3)),
                Present(10, IAPId.LadderGift3, Pay(GachaKeyB, 1), Pay(box, 1)),
            ],
        });
        Add(Tables.TbLadderGiftPhaseReward, new()
        {
            GroupId = group,
            LadderGiftPhaseRewardList =
            [
                new() { Id = 1, Points = 20, RewardType = second, RewardValue = 5 },
                new() { Id = 2, Points = 60, RewardType = first, RewardValue = 10 },
                new() { Id = 3, Points = 110, RewardType = MysteryBoxesStar1, RewardValue = 1 },
                new() { Id = 4, Points = 150, RewardType = GachaKeyB, RewardValue = 1 },
            ],
        });
    }

    private static LadderGiftIRewardInfo Free(int id, CommonRewardData reward) => new() { Id = id, Points = 10, ObtainType = LadderGiftRewardObtainType.Free, Rewards = [reward], BgType = LadderItemType.Blue };
    private static LadderGiftIRewardInfo Video(int id, CommonRewardData reward) => new() { Id = id, Points = 20, ObtainType = LadderGiftRewardObtainType.Ad, Rewards = [reward], BgType = LadderItemType.Purple };
    private static LadderGiftIRewardInfo Present(int id, IAPId product, params List<CommonRewardData> rewards) => new() { Id = id, Points = 20, ObtainType = LadderGiftRewardObtainType.IAP, IapId = product, Rewards = rewards, BgType = LadderItemType.Orange };
}
