namespace Festival.Game.Shop;

/// <summary>The tabs of the shop, as they stand.</summary>
public enum ShopPageTagId { DailyPack, Pack, Musician, Vip, Assistant, Currency }
