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

    public static void ShowUserProtocol() => Handler.OpenAddress(AppConfig.Instance.protocolURL);
    public static void ShowPrivacyPolicy() => Handler.OpenAddress(AppConfig.Instance.privacyURL);

    public static void FeedBack()
    {
        var app = AppConfig.Instance;
        string subject = Uri.EscapeDataString($"FeedBack_{app.appName}_{app.version}_{Environment.OSVersion}");
        Handler.OpenAddress($"mailto:{app.supportMail}?subject={subject}");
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
