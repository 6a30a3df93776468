using static Festival.Game.Presentation.AudioClipName;

namespace Festival.Game;

public delegate ref long SavedBalance(GameRecord record);

/// <summary>
/// All that is known of a currency: how it is rewarded, what of it flies to which counter, and how that sounds.
/// A new one has its name in <see cref="CurrencyType"/>, <see cref="CommonRewardType"/> and <see cref="FlyEffectsType"/>, a field in
/// <see cref="GamePlayCurrencyRecord"/>, its row here, and its picture in RewardIconInfo of GameUiConfig.json.
/// </summary>
/// <param name="Change">What a save is written for.</param>
/// <param name="Saved">Its place in the save. Null for cash, good mood and goosebumps, which belong to a map and not to the player.</param>
/// <param name="Lowest">Callers ask before they spend. Only diamonds, advert tickets and keys never fall below nothing.</param>
public sealed record Currency(CurrencyType Type, CommonRewardType Reward, FlyEffectsType Flight, AudioClipName? Sound, ETransactionName Change = default, SavedBalance? Saved = null, long Lowest = long.MinValue)
{
    public static readonly IReadOnlyList<Currency> All =
    [
        new(CurrencyType.Cash, CommonRewardType.CashFixed, FlyEffectsType.Cash, GetCash),
        new(CurrencyType.Diamond, CommonRewardType.Diamond, FlyEffectsType.Diamond, GetDiamond, ETransactionName.DiamondChange, static record => ref record.baseCurrencyRecord.diamond, Lowest: 0),
        new(CurrencyType.Gold, CommonRewardType.Gold, FlyEffectsType.Gold, GetGold, ETransactionName.GoldChange, static record => ref record.gamePlayCurrencyRecord.gold),
        new(CurrencyType.Album, CommonRewardType.Album, FlyEffectsType.Album, GetGold, ETransactionName.AlbumChange, static record => ref record.gamePlayCurrencyRecord.album),
        new(CurrencyType.Like, CommonRewardType.Like, FlyEffectsType.Likes, GetGold, ETransactionName.LikeChange, static record => ref record.gamePlayCurrencyRecord.like),
        new(CurrencyType.AdTicket, CommonRewardType.AdTicket, FlyEffectsType.AdTicket, GetAdTicket, ETransactionName.AdTicketChange, static record => ref record.baseCurrencyRecord.adTicket, Lowest: 0),
        new(CurrencyType.GachaKeyB, CommonRewardType.GachaKeyB, FlyEffectsType.KeyB, GetKey, ETransactionName.KeyChange, static record => ref record.baseCurrencyRecord.gachaKeyB, Lowest: 0),
        new(CurrencyType.GachaKeyA, CommonRewardType.GachaKeyA, FlyEffectsType.KeyA, GetKey, ETransactionName.KeyChange, static record => ref record.baseCurrencyRecord.gachaKeyA, Lowest: 0),
        new(CurrencyType.GachaKeyS, CommonRewardType.GachaKeyS, FlyEffectsType.KeyS, GetKey, ETransactionName.KeyChange, static record => ref record.baseCurrencyRecord.gachaKeyS, Lowest: 0),
        new(CurrencyType.NormalDv, CommonRewardType.NormalDv, FlyEffectsType.NormalDV, GetDV),
        new(CurrencyType.AdvancedDv, CommonRewardType.AdvancedDv, FlyEffectsType.AdvancedDV, GetDV),
        new(CurrencyType.ShowTicket, CommonRewardType.ShowTicket, FlyEffectsType.ShowTicket, ActivityGetCurrency, ETransactionName.ShowTicketChange, static record => ref record.gamePlayCurrencyRecord.showTicket),
        new(CurrencyType.Tape, CommonRewardType.Tape, FlyEffectsType.Tape, ActivityGetCurrency, ETransactionName.TapeChange, static record => ref record.gamePlayCurrencyRecord.tape),
        new(CurrencyType.RaffleTickets, CommonRewardType.RaffleTicket, FlyEffectsType.RaffleTickets, ActivityGetCurrency, ETransactionName.RaffleTicketsChange, static record => ref record.gamePlayCurrencyRecord.raffleTickets),
        new(CurrencyType.Starlight, CommonRewardType.Starlight, FlyEffectsType.Starlight, null, ETransactionName.StarlightChange, static record => ref record.gamePlayCurrencyRecord.starlight),
        new(CurrencyType.HighStarlight, CommonRewardType.HighStarlight, FlyEffectsType.HighStarlight, null, ETransactionName.HighStarlightChange, static record => ref record.gamePlayCurrencyRecord.highStarlight),
    ];

    public static Currency Of(CurrencyType type) => All.First(currency => currency.Type == type);

    /// <returns>Null for all that is no currency.</returns>
    public static Currency? Of(CommonRewardType reward) => All.FirstOrDefault(currency => currency.Reward == reward);

    /// <returns>Null for all that is no currency.</returns>
    public static Currency? Of(FlyEffectsType flight) => All.FirstOrDefault(currency => currency.Flight == flight);
}
