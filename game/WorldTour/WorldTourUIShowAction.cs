using static Festival.Game.WorldTour.WorldTourShowActionState;

namespace Festival.Game.WorldTour;

/// <summary>A concert on the map: a price in fame, a band that plays, or a postcard that waits.</summary>
public sealed class WorldTourUIShowAction : WorldTourUIActionBase
{
    public SceneObject RectWaitingTriggerStyleUnit = null!;
    public Text TextFameRequirement = null!;
    public Image ImgBuilding = null!;
    public Image ImgBuildingLight = null!;
    public SceneObject RectTimeRemainUnit = null!;
    public Text TextTimeRemain = null!;
    public SceneObject RectCompleteUnit = null!;
    public Button BtnComplete = null!;
    public Button BtnSkip = null!;
    public Image TypeIcon = null!;
    public TutorialUiRef FristShowActionRef = null!;
    public TutorialUiRef FristRewardActionRef = null!;

    private ShownSeconds _shownSeconds;

    /// <summary>Null when the concert is not on the list.</summary>
    public ShowActionModel? RefModel { get; private set; }

    public bool IsRunning => RefModel?.CurrentState == Running;

    /// <summary>Of a concert that runs, from 0 to 1.</summary>
    public float Progress => IsRunning ? 1 - (float)(RefModel!.RemainRealTimeSeconds / RefModel.Info.DurationSeconds) : 0;

    public void SetData(ShowActionModel? show, bool isAnimated)
    {
        RefModel = show;
        SetShown(show != null, isAnimated);
        if (show == null)
            return;
        var state = show.CurrentState;
        RectWaitingTriggerStyleUnit.SetActive(state == WaitingTrigger);
        ImgBuilding.SetActive(state != WaitingTrigger);
        ImgBuildingLight.SetActive(state == WaitingComplete);
        RectTimeRemainUnit.SetActive(state == Running);
        BtnSkip.SetActive(state == Running);
        RectCompleteUnit.SetActive(state == WaitingComplete);
        TypeIcon.Source = WorldTourConfig.Instance.TypeImageList[(int)show.Info.Quanlity].Address;
        TextFameRequirement.Value = FormatUtility.FormatMoney(show.FameRequirement);
        ImgBuilding.Source = show.BuildingIconPath;
        _shownSeconds = default;
        Update();
        if (!show.IsFirstComplete)
            return;
        show.IsFirstComplete = false;
        AudioManager.PlaySound(AudioClipName.WorldTourEnd);
    }

    protected override void Awake()
    {
        base.Awake();
        BtnComplete.Clicked += OnClick;
        BtnSkip.OnTap(OpenSkipPopup);
    }

    protected override void Update()
    {
        if (RefModel is not { CurrentState: Running } show)
            return;
        if (_shownSeconds.Follow(show.RemainRealTimeSeconds, out int seconds))
            TextTimeRemain.Value = FormatUtility.FormatTime(seconds);
    }

    protected override void OnClick()
    {
        switch (RefModel?.CurrentState)
        {
            case WaitingTrigger:
                WorldTourShowActionPage.Open(RefModel, isModal: true);
                break;
            case Running:
                OpenSkipPopup();
                break;
            case WaitingComplete:
                WorldTourRewardPopupPage.Open(RefModel);
                break;
        }
    }

    private void OpenSkipPopup()
    {
        if (RefModel is { RemainRealTimeSeconds: > 1 } show)
            WorldTourSkipPopupPage.Open(show);
    }
}
