namespace Festival.Game.MainScreen;

/// <summary>Offers a boost for an advert.</summary>
public sealed class MainAdPopPage : DataPage<MainAdPopPage, AdOffer>
{
    public Button closeBtn = null!;
    public Text textValue = null!;
    public Text textDesc = null!;
    public AdPayButtons Payment = null!;
    public PopBottomPacks popBottomPacks = null!;

    private bool _isRewarded;

    private VideoSceneId Scene => ID switch
    {
        UIPageId.ExCashPage => VideoSceneId.ExCash,
        UIPageId.QuickPassPage => VideoSceneId.QuickPass,
        UIPageId.ExCustomerPage => VideoSceneId.ExCustomer,
        UIPageId.ExGachaBoxPage => VideoSceneId.FreeGachaBox,
        UIPageId.ExShowTicketPage => VideoSceneId.ShowTicketAd,
        UIPageId.AutoCollectStarPage => VideoSceneId.AutoCollectStar,
        _ => throw new InvalidOperationException($"{ID} offers nothing for an advert."),
    };

    protected override void Awake()
    {
        CloseBy(closeBtn);
        Payment.Paid += OnPaid;
    }

    protected override void OnOpenBefore()
    {
        AudioManager.PlaySound(AudioClipName.BuildPopUp);
        _isRewarded = false;
        textValue.Value = Data.Value;
        if (Data.Description != null)
            textDesc.Value = Data.Description;
        Payment.Show(Scene);
        popBottomPacks.UpdateStates();
    }

    protected override void OnCloseAfter()
    {
        Data.OnClosed?.Invoke(_isRewarded);
        AnalyticsManager.ResetPageAdShowCount(Scene);
        if (!_isRewarded && !App.Instance.AccountManager.IsNoAds())
            App.Instance.ShopManager.TriggerShopPackPushTiming(TableBean.IdOf(typeof(ShopPackPushTiming_RefuseWatchAds)));
    }

    private void OnPaid()
    {
        _isRewarded = true;
        Data.OnPaid(textValue.Object);
        Close();
    }
}
