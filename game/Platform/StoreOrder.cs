namespace Festival.Game.Platform;

/// <summary>A purchase that has been paid.</summary>
/// <param name="GiftPackTableId">The pack that it was bought as; 0 for none.</param>
public sealed record StoreOrder(string OrderId, string Sku, int GiftPackTableId);
