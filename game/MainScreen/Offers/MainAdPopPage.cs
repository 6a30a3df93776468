namespace Festival.Game.MainScreen;

/// <summary>A boost that the player gets for an advert.</summary>
public sealed class MainAdPopPage : UIPage
{
    public Button closeBtn = null!;
    public Text textValue = null!;
    public AdPayButtons Payment = null!;

    private Action _onVideoReward = null!;
    private Action<bool> _onPageClose = null!;
    private bool _isRewarded;

    private VideoSceneId Scene => ID switch
    {
        UIPageId.ExCashPage => VideoSceneId.ExCash,
        UIPageId.QuickPassPage => VideoSceneId.QuickPass,
        UIPageId.ExCustomerPage => VideoSceneId.ExCustomer,
        UIPageId.ExGachaBoxPage => VideoSceneId.FreeGachaBox,
        UIPageId.AutoCollectStarPage => VideoSceneId.AutoCollectStar,
        _ => throw new InvalidOperationException($"{ID} offers nothing for an advert."),
    };

    /// <param name="value">What the boost brings.</param>
    /// <param name="onVideoReward">The player has paid for it.</param>
    /// <param name="onPageClose">The page has gone; tells whether he had paid.</param>
    public void Offer(string value, Action onVideoReward, Action<bool> onPageClose)
    {
        textValue.Value = value;
        (_onVideoReward, _onPageClose, _isRewarded) = (onVideoReward, onPageClose, false);
    }

    protected override void Awake()
    {
        closeBtn.Clicked += OnCloseClick;
        Payment.Paid += OnPaid;
    }

    protected override void OnOpenBefore()
    {
        AudioManager.PlaySound(AudioClipName.BuildPopUp);
        Payment.Show(Scene);
    }

    protected override void OnCloseAfter() => _onPageClose(_isRewarded);

    protected override bool OnMobileNativeBackEvent() => CloseOnBackKey();

    private void OnPaid()
    {
        _isRewarded = true;
        _onVideoReward();
        Close();
    }
}
