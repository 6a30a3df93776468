namespace Festival.Game.Platform;

/// <summary>The store and the machine as the game asks for them.</summary>
public static class SdkAppManager
{
    private static ISdkAppHandler Handler => Session.Current.Get<Slot>().Handler;

    public static void Init() => Session.Current.Get<Slot>();
    public static void HideLogo() => Handler.HideLogo();
    public static void ExitGame() => Handler.ExitGame();
    public static void RequestStoreReview() => Handler.RequestStoreReview();
    public static string GetDeviceId() => Handler.GetDeviceId();

    /// <summary>Configurations can be edited by anybody, so nothing but pages and mails is ever opened.</summary>
    public static bool IsLink(string url) => Uri.TryCreate(url, UriKind.Absolute, out var address) && address.Scheme is "https" or "mailto";

    public static void OpenLink(string url)
    {
        if (IsLink(url))
            Session.Current.Options.Backend.OpenLink(new Uri(url));
    }

    public static string GetPriceById(string sku) => Handler.GetPriceById(sku);
    public static void PurchaseInApp(string sku, int giftPackTableId, Action<StoreOrder> onPaid, Action<string> onFailed) => Handler.PurchaseInApp(sku, giftPackTableId, onPaid, onFailed);
    public static void RestoredPurchase(Action<IReadOnlyList<StoreOrder>> onAnswer) => Handler.RestoredPurchase(onAnswer);
    public static void FinishOrder(StoreOrder order) => Handler.FinishOrder(order);
    public static void QueryCdKey(string code, Action<GiftCode?, int> onAnswer) => Handler.QueryCdKey(code, onAnswer);

    private sealed class Slot
    {
        public readonly ISdkAppHandler Handler = new SdkAppDummyHandler();
    }
}
