namespace Festival.Game.Platform;

/// <summary>The store, and the machine that the game runs on. A store may answer at once or much later.</summary>
public interface ISdkAppHandler
{
    void ExitGame();
    void HideLogo();
    void RequestStoreReview();
    string GetDeviceId();

    /// <returns>How the player reads the price; empty while the store has not answered.</returns>
    string GetPriceById(string sku);

    /// <param name="onPaid">The order stays open until <see cref="FinishOrder"/>: whatever happens to the game, it is not lost.</param>
    void PurchaseInApp(string sku, int giftPackTableId, Action<StoreOrder> onPaid, Action<string> onFailed);

    /// <summary>Asks for orders that were paid and are still open.</summary>
    void RestoredPurchase(Action<IReadOnlyList<StoreOrder>> onAnswer);
    void FinishOrder(StoreOrder order);

    /// <param name="onAnswer">Gets the code's content, or a number that says what is wrong with it.</param>
    void QueryCdKey(string code, Action<GiftCode?, int> onAnswer);
}
