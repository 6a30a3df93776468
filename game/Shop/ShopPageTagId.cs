namespace Festival.Game.Shop;

/// <summary>The tabs of the shop.</summary>
public enum ShopPageTagId { DailyPack, Musician = 2, Assistant = 4, Currency }
