namespace Festival.Game.Shop;

/// <summary>Sells a product of the store. Its price turns up when the store has answered.</summary>
public sealed class StoreButton : Component
{
    private const float PriceInterval = 0.5f;

    private IAPId _product;
    private int _giftPackTableId;
    private Action<OnPurchaseSuccessEvent>? _onSuccess;
    private Action? _explain;

    public Button Button => field ??= GetComponent<Button>()!;

    private Text Price => field ??= Object.GetComponentInChildren<Text>(includeInactive: true)!;
    private Image Waiting => field ??= Object.GetComponentInChildren<Image>(includeInactive: true)!;

    /// <param name="onSuccess">Belongs to the purchase's own save.</param>
    public void Offer(IAPId product, int giftPackTableId = 0, Action<OnPurchaseSuccessEvent>? onSuccess = null)
    {
        (_product, _giftPackTableId, _onSuccess, _explain) = (product, giftPackTableId, onSuccess, null);
        ShowPrice();
    }

    /// <summary>Shows the price and leads to a page that explains what it is for.</summary>
    public void Announce(IAPId product, Action explain)
    {
        (_product, _explain) = (product, explain);
        ShowPrice();
    }

    protected override void Awake()
    {
        Button.OnTap(OnClick);
        Object.RefreshEvery(PriceInterval, AskAgain);
    }

    private void AskAgain()
    {
        if (Waiting.Object.ActiveSelf)
            ShowPrice();
    }

    private void ShowPrice()
    {
        string price = App.Instance.IAPManager.GetPriceStr(_product);
        Price.Value = price;
        Price.SetActive(price != "");
        Waiting.SetActive(price == "");
    }

    private void OnClick()
    {
        if (_explain != null)
            _explain();
        else
            App.Instance.IAPManager.Purchase(_product, _onSuccess, giftPackTableId: _giftPackTableId);
    }
}
