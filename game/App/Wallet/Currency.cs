using static Festival.Game.Presentation.AudioClipName;

namespace Festival.Game;

/// <summary>
/// All that is known of a currency: how it is rewarded, what of it flies to which counter, and how that sounds.
/// A new one has its row here, its place in the save and its picture in the configurations of rewards and flights.
/// </summary>
/// <param name="Change">What a save is written for. The open map keeps its own books of cash, good mood and goosebumps.</param>
/// <param name="Lowest">Callers ask before they spend. Only diamonds, advert tickets and keys never fall below nothing.</param>
public sealed record Currency(CurrencyType Type, CommonRewardType Reward, FlyEffectsType Flight, AudioClipName? Sound, ETransactionName Change = default, long Lowest = long.MinValue)
{
    public static readonly IReadOnlyList<Currency> All =
    [
        new(CurrencyType.Cash, CommonRewardType.CashFixed, FlyEffectsType.Cash, GetCash),
        new(CurrencyType.Diamond, CommonRewardType.Diamond, FlyEffectsType.Diamond, GetDiamond, ETransactionName.DiamondChange, Lowest: 0),
        new(CurrencyType.Gold, CommonRewardType.Gold, FlyEffectsType.Gold, GetGold, ETransactionName.GoldChange),
        new(CurrencyType.Album, CommonRewardType.Album, FlyEffectsType.Album, GetGold, ETransactionName.AlbumChange),
        new(CurrencyType.Like, CommonRewardType.Like, FlyEffectsType.Likes, GetGold, ETransactionName.LikeChange),
        new(CurrencyType.AdTicket, CommonRewardType.AdTicket, FlyEffectsType.AdTicket, GetAdTicket, ETransactionName.AdTicketChange, Lowest: 0),
        new(CurrencyType.GachaKeyB, CommonRewardType.GachaKeyB, FlyEffectsType.KeyB, GetKey, ETransactionName.KeyChange, Lowest: 0),
        new(CurrencyType.GachaKeyA, CommonRewardType.GachaKeyA, FlyEffectsType.KeyA, GetKey, ETransactionName.KeyChange, Lowest: 0),
        new(CurrencyType.GachaKeyS, CommonRewardType.GachaKeyS, FlyEffectsType.KeyS, GetKey, ETransactionName.KeyChange, Lowest: 0),
        new(CurrencyType.NormalDv, CommonRewardType.NormalDv, FlyEffectsType.NormalDV, GetDV),
        new(CurrencyType.AdvancedDv, CommonRewardType.AdvancedDv, FlyEffectsType.AdvancedDV, GetDV),
        new(CurrencyType.ShowTicket, CommonRewardType.ShowTicket, FlyEffectsType.ShowTicket, ActivityGetCurrency, ETransactionName.ShowTicketChange),
        new(CurrencyType.Tape, CommonRewardType.Tape, FlyEffectsType.Tape, ActivityGetCurrency, ETransactionName.TapeChange),
        new(CurrencyType.RaffleTickets, CommonRewardType.RaffleTicket, FlyEffectsType.RaffleTickets, ActivityGetCurrency, ETransactionName.RaffleTicketsChange),
        new(CurrencyType.Starlight, CommonRewardType.Starlight, FlyEffectsType.Starlight, null, ETransactionName.StarlightChange),
        new(CurrencyType.HighStarlight, CommonRewardType.HighStarlight, FlyEffectsType.HighStarlight, null, ETransactionName.HighStarlightChange),
    ];

    public static Currency Of(CurrencyType type) => All.First(currency => currency.Type == type);

    /// <returns>Null for all that is no currency.</returns>
    public static Currency? Of(CommonRewardType reward) => All.FirstOrDefault(currency => currency.Reward == reward);

    /// <returns>Null for all that is no currency.</returns>
    public static Currency? Of(FlyEffectsType flight) => All.FirstOrDefault(currency => currency.Flight == flight);
}
