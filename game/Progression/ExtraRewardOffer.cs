namespace Festival.Game.Progression;

/// <summary>A second helping for an advert.</summary>
/// <param name="Offers">Learns how the player answers.</param>
public sealed record ExtraRewardOffer(CommonRewardData Reward, ExtraRewardOffers Offers);
