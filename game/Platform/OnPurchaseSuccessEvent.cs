namespace Festival.Game.Platform;

/// <summary>A purchase has been delivered.</summary>
/// <param name="giftPackTableId">The pack that it was bought as; 0 for none.</param>
/// <param name="rewardResults">Empty for what opens a track or a step of a feature, which pays there.</param>
public readonly record struct OnPurchaseSuccessEvent(IAPId iapId, int giftPackTableId, IReadOnlyList<RewardResult> rewardResults);
