namespace Festival.Game.Progression;

// Now and then a claimed task is followed by the offer of a second helping.
public sealed partial class ChapterTaskManager
{
    private readonly ExtraRewardOffers _extraOffers = new();

    private void OfferExtraReward(ChapterTaskQuestExtraRewardType type, float cashModifier, int number, int claimsNeeded)
    {
        _extraOffers.CountClaim();
        if (_currentQuestFinishCount < claimsNeeded || !IsExtraOfferDue())
            return;
        _extraOffers.Begin();
        QuestAdsRewardPage.Open(new(ToReward(type, cashModifier, number), _extraOffers));
    }

    private bool IsExtraOfferDue() => App.Instance.AccountManager.IsNoAds()
        ? _extraOffers.IsDue(Config.ExtraRewardTriggerCountBase_NoAds, Config.ExtraRewardTriggerCountRange_NoAds, Config.ExtraRewardRefuseThreshold)
        : _extraOffers.IsDue(Config.ExtraRewardTriggerCountBase, Config.ExtraRewardTriggerCountRange, Config.ExtraRewardRefuseThreshold);

    private static CommonRewardData ToReward(ChapterTaskQuestExtraRewardType type, float cashModifier, int number) => type switch
    {
        ChapterTaskQuestExtraRewardType.Cash => new() { RewardType = CommonRewardType.CashFixed, Value = (int)(cashModifier * App.Instance.SimManager.GetTotalProfitForExCash()) },
        ChapterTaskQuestExtraRewardType.Diamond => new() { RewardType = CommonRewardType.Diamond, Value = number },
        ChapterTaskQuestExtraRewardType.Gold => new() { RewardType = CommonRewardType.Gold, Value = number },
        ChapterTaskQuestExtraRewardType.GachaKeyB => new() { RewardType = CommonRewardType.GachaKeyB, Value = number },
        ChapterTaskQuestExtraRewardType.GachaKeyA => new() { RewardType = CommonRewardType.GachaKeyA, Value = number },
        ChapterTaskQuestExtraRewardType.GachaKeyS => new() { RewardType = CommonRewardType.GachaKeyS, Value = number },
        _ => throw new ArgumentOutOfRangeException(nameof(type), type, null),
    };
}
