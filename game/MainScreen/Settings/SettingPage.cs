namespace Festival.Game.MainScreen;

/// <summary>Sound, light and picture quality, and the way to smaller pages.</summary>
public sealed class SettingPage : UIPage
{
    public Button btnBgClose = null!;
    public Button btnClose = null!;

    public Button btnMusic = null!;
    public Button btnSound = null!;

    /// <summary>From on to off.</summary>
    public Sequence musicSwitchAnimation = null!;
    public Sequence soundSwitchAnimation = null!;

    public SettingSwtichBtn dayNightSwitch = null!;
    public SettingSwtichBtn performanceSwitch = null!;

    public Button btnLanguage = null!;
    public Button btnCdKey = null!;
    public Button btnRestore = null!;

    public SceneObject paneLinks = null!;
    public Button btnFeedback = null!;
    public Button btnProtocol = null!;
    public Button btnPrivacy = null!;

    protected override void Awake()
    {
        CloseBy(btnBgClose, btnClose);
        btnMusic.Clicked += OnMusicClick;
        btnSound.Clicked += OnSoundClick;
        dayNightSwitch.Chosen += OnDayNightChosen;
        performanceSwitch.Chosen += OnQualityChosen;
        btnLanguage.OnTap(() => Open(UIPageId.LanguagePage));
        btnCdKey.OnTap(() => Open(UIPageId.CDKeyPage));
        btnRestore.Clicked += App.Instance.IAPManager.RestoredPurchase;
        var links = LinkConfig.Instance;
        Link(btnFeedback, links.FeedbackUrl);
        Link(btnProtocol, links.ProtocolUrl);
        Link(btnPrivacy, links.PrivacyUrl);
    }

    protected override void OnOpenBefore()
    {
        musicSwitchAnimation.Progress = AudioManager.IsBgmEnabled ? 0 : 1;
        soundSwitchAnimation.Progress = AudioManager.IsSoundEnabled ? 0 : 1;
        dayNightSwitch.SetBtnMove(DayNightManager.DayNightSettingType);
        performanceSwitch.SetBtnMove(PerformanceManager.CurrQualityLevelIndex);
    }

    private void OnMusicClick()
    {
        Switch(musicSwitchAnimation, AudioManager.IsBgmEnabled);
        AudioManager.IsBgmEnabled = !AudioManager.IsBgmEnabled;
    }

    private void OnSoundClick()
    {
        Switch(soundSwitchAnimation, AudioManager.IsSoundEnabled);
        AudioManager.IsSoundEnabled = !AudioManager.IsSoundEnabled;
    }

    private void OnDayNightChosen(int index)
    {
        AudioManager.PlaySound(AudioClipName.ClickUI);
        DayNightManager.Current?.SetDayNightSetting(index, isSetting: true);
        dayNightSwitch.DoBtnMove(index);
    }

    private void OnQualityChosen(int index)
    {
        AudioManager.PlaySound(AudioClipName.ClickUI);
        PerformanceManager.SetQualityLevel(index);
        performanceSwitch.DoBtnMove(index);
    }

    private void Link(Button button, string url)
    {
        button.SetActive(SdkAppManager.IsLink(url));
        paneLinks.SetActive(paneLinks.ActiveSelf || button.Object.ActiveSelf);
        button.OnTap(() => SdkAppManager.OpenLink(url));
    }

    private static void Switch(Sequence animation, bool isOn)
    {
        if (isOn)
            animation.Play();
        else
            animation.PlayBackward();
        AudioManager.PlaySound(AudioClipName.ClickUI);
    }

    private static void Open(UIPageId id) => App.Instance.UIManager.OpenPage(id);
}
