namespace Festival.Game.Gacha;

/// <summary>Somebody steps out, and the player learns who it is. <see cref="GachaManager.Reveal(GachaBoxReveal)"/> opens it.</summary>
public sealed class GachaBoxOpenPage : DataPage<GachaBoxOpenPage, GachaBoxReveal>
{
    /// <summary>When the card comes up, in seconds of the opening.</summary>
    private const float TimeShowUI = 2;

    private const float MusicFadeSeconds = 0.5f;

    public Image rtImage = null!;
    public Image rtLightImage = null!;
    public Button btnSkip = null!;
    public Panel uiPane = null!;
    public Sequence AnimCard = null!;
    public Button btnConfirm = null!;
    public GachaBoxAgainPane paneAgain = null!;
    public GachaBoxSettlement infoPane = null!;

    public Image imageQualityIcon = null!;
    public Text textName = null!;
    public Text textDesc = null!;
    public Panel iconNew = null!;
    public SceneObject Worth = null!;
    public Text textShowIncome = null!;
    public Text textGoodMood = null!;
    public Text textConfirm = null!;
    public Panel Pieces = null!;
    public Image imagePieceQualityIcon = null!;

    private GachaBoxOpenController? _stage;
    private GachaBoxReveal _shown = null!;
    private bool _hasBox, _isResultShown;
    private SoundHandle _fanfare;

    protected override void Awake()
    {
        CloseBy(btnConfirm);
        btnSkip.Clicked += OnSkipClick;
        paneAgain.Opened += Show;
        AnimCard.Completed += infoPane.Play;
        _stage = GachaBoxOpenController.Create();
        (rtImage.Texture, rtLightImage.Texture) = (_stage?.Picture, _stage?.LightPicture);
    }

    protected override void OnOpenBefore() => Show(Data);

    protected override void OnCloseBefore()
    {
        AudioManager.StopSound(_fanfare, MusicFadeSeconds);
        if (!App.Instance.UIManager.IsPageOpen(UIPageId.GachaPage))
            AudioManager.MuteBGM(AudioBgmLayerId.GachaBGM, MusicFadeSeconds);
    }

    protected override void OnCloseAfter()
    {
        _stage?.HideAnim();
        Data.OnSeen?.Invoke();
        App.Instance.ShopManager.TriggerShopPackPushTiming(TableBean.IdOf(typeof(ShopPackPushTiming_CloseGachaBoxOpenPage)));
    }

    protected override void OnCloseClick()
    {
        // The back key waits for the card as the player does.
        if (!_isResultShown)
            OnSkipClick();
        else if (App.Instance.GachaManager.IsAnybodyWaiting)
            App.Instance.UIManager.ClosePage(this, needAnim: false);
        else
            base.OnCloseClick();
    }

    protected override void Update()
    {
        btnSkip.SetActive(_hasBox && _stage is { CanSkipAnim: true });
        if (!_isResultShown && (_stage == null || _stage.AnimTimeNow >= TimeShowUI))
            ShowResult();
    }

    private void Show(GachaBoxReveal reveal)
    {
        _shown = reveal;
        _isResultShown = false;
        uiPane.SetActive(false);
        var musician = App.Instance.MusicianManager.GetMusicianModel(reveal.Musician.id)!;
        WriteCard(musician, reveal.Musician.isNew);
        infoPane.Prepare(musician, reveal.Musician);
        _hasBox = reveal is { Mode: not BoxMode.Musician, IsAgain: false };
        // A box brings its own music: the map's would play against it.
        if (_hasBox)
            AudioManager.SetBgmLayer(AudioBgmLayerId.GachaBGM, AudioClipName.GachaAmbience, null, MusicFadeSeconds);
        AudioManager.StopSound(_fanfare, MusicFadeSeconds);
        _fanfare = AudioManager.PlaySound(_hasBox ? SoundOf(reveal.BoxType) : AudioClipName.ShopGetSinger);
        _stage?.ShowAnim(_hasBox ? reveal.BoxType : null, musician, reveal.Musician.isNew);
        if (reveal.Mode != BoxMode.Musician)
            App.Instance.RankManager.AddPlayerRankOpenBoxScore((int)reveal.Mode);
    }

    private void WriteCard(MusicianModel musician, bool isNew)
    {
        imageQualityIcon.Source = $"rank{musician.QualityType}";
        textName.Value = UiUtility.GetText(musician.Name);
        textDesc.Value = UiUtility.GetText(musician.Desc);
        iconNew.SetActive(isNew);
        Worth.SetActive(isNew);
        textShowIncome.Value = $"+{FormatUtility.FormatMoney(musician.ShowIncomeCurrent)}";
        textGoodMood.Value = $"+{musician.ProducedDVAmountCurrent}";
        textConfirm.Value = UiUtility.GetText(isNew ? "GachaBoxOpenPage_Confirm" : "GachaBoxOpenPage_Known");
        Pieces.SetActive(!isNew);
        imagePieceQualityIcon.Source = $"fragment{musician.QualityType}";
    }

    private void ShowResult()
    {
        _isResultShown = true;
        btnSkip.SetActive(false);
        paneAgain.Show(_shown.Mode);
        uiPane.SetActive(true);
        AnimCard.Restart();
    }

    private void OnSkipClick()
    {
        AudioManager.PlaySound(AudioClipName.ClickUI);
        if (_stage is not { CanSkipAnim: true })
            return;
        _stage.SkipAnim();
        AudioManager.SkipTo(_fanfare, _stage.AnimTimeNow);
    }

    private static AudioClipName SoundOf(GachaBoxType box) => box switch
    {
        GachaBoxType.MusicianBoxA => AudioClipName.GachaBoxRare,
        GachaBoxType.MusicianBoxS => AudioClipName.GachaBoxSuper,
        _ => AudioClipName.GachaBoxNormal,
    };
}
