namespace Festival.Game.MainScreen;

/// <summary>A camera beside an offer. It goes when there are no adverts any more.</summary>
public sealed class AdvertSign : Component
{
    protected override void OnEnable()
    {
        MessageSystem.Register<OnPurchaseSuccessEvent>(OnPurchased);
        Follow();
    }

    protected override void OnDisable() => MessageSystem.UnRegister<OnPurchaseSuccessEvent>(OnPurchased);

    private void OnPurchased(OnPurchaseSuccessEvent e) => Follow();

    private void Follow()
    {
        if (App.Instance.AccountManager.IsNoAds())
            Object.SetActive(false);
    }
}
