namespace Festival.Game.Progression;

public sealed partial class ChapterTaskManager
{
    private readonly ExtraRewardOffers _extraOffers = new();

    private static ExtraRewardPace ExtraOfferPace => App.Instance.AccountManager.IsNoAds()
        ? new(Config.ExtraRewardTriggerCountBase_NoAds, Config.ExtraRewardTriggerCountRange_NoAds, Config.ExtraRewardRefuseThreshold)
        : new(Config.ExtraRewardTriggerCountBase, Config.ExtraRewardTriggerCountRange, Config.ExtraRewardRefuseThreshold);

    private void OfferExtraReward(ChapterTaskQuestExtraRewardType type, float cashModifier, int number, int claimsNeeded) =>
        _extraOffers.CountClaim(_currentQuestFinishCount >= claimsNeeded, ExtraOfferPace, ExtraRewardOffers.RewardOf(type, cashModifier, number));
}
