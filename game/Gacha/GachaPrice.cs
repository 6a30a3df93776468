namespace Festival.Game.Gacha;

/// <summary>What the next draw costs.</summary>
/// <param name="Entries">One currency, or the keys that are there and what makes up for the others.</param>
/// <param name="Discount">The percentage that is paid of the full price, if it is reduced.</param>
/// <param name="OriginPrice">The full price.</param>
public readonly record struct GachaPrice(List<GameCurrencyNum> Entries, int? Discount = null, int? OriginPrice = null);
