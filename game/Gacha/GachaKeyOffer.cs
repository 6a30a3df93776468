namespace Festival.Game.Gacha;

/// <summary>After a draw: a key for an advert, to somebody who cannot pay for the next one.</summary>
public sealed class GachaKeyOffer : Component
{
    public Button imgRewardButton = null!;
    public Image ImgRewardGachaIcon = null!;
    public Sequence imgRewardAnimate = null!;

    private GachaPoolModel _pool = null!;

    public void Offer(GachaPoolModel pool)
    {
        _pool = pool;
        bool canWatch = App.Instance.AdManager.HasVideo || App.Instance.AccountManager.IsAdTicketEnough(1);
        if (!pool.AdsCanWatch || !canWatch || pool.GetCurrentDrawPrice().Entries.TrueForAll(static price => GameCurrencyUtility.Check(price)))
            return;
        ImgRewardGachaIcon.Source = RewardManager.GetRewardIconPath(pool.KeyPrice.Type);
        Object.SetActive(true);
        imgRewardAnimate.Restart();
        if (!App.Instance.AccountManager.IsAdTicketEnough(1))
            AnalyticsManager.OnRewardVideoBtnShow(VideoSceneId.Gacha_Add);
    }

    public void Hide() => Object.SetActive(false);

    protected override void Awake() => imgRewardButton.OnTap(OnClick);

    protected override void OnDisable() => AnalyticsManager.ResetPageAdShowCount(VideoSceneId.Gacha_Add);

    private void OnClick() => App.Instance.AdManager.Pay(VideoSceneId.Gacha_Add, OnPaid);

    private void OnPaid()
    {
        _pool.GainKeyForAdvert(imgRewardButton.Object);
        // Another one, as long as there are adverts.
        if (!_pool.AdsCanWatch)
            Hide();
    }
}
