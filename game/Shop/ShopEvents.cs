namespace Festival.Game.Shop;

/// <summary>Packs have come, gone or run out.</summary>
public readonly record struct ShopPackChangeEvent;

/// <summary>The shop has another red dot.</summary>
public readonly record struct ShopUIAttentionMarkEventData;
