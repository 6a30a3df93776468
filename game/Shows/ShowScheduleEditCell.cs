namespace Festival.Game.Shows;

/// <summary>A musician who could be put on the selected slot.</summary>
public sealed class ShowScheduleEditCell : Component
{
    public Button BtnClick = null!;
    public Panel ImgQuality = null!;
    public Image ImgProfile = null!;
    public SceneObject ImgGreyMask = null!;
    public SceneObject RectTourMask = null!;
    public Text TextMusicianLevel = null!;
    public Text TextMusicianName = null!;
    public SceneObject TransShowIncomeUnit = null!;
    public Text TextShowIncome = null!;

    private int _musicianId;
    private Action<int>? _onClick;

    protected override void Awake() => BtnClick.Clicked += OnClick;

    public void SetData(MusicianModel musician, bool isMeetLevelRequirement, bool isSortByShowIncome, Action<int> onClick)
    {
        (_musicianId, _onClick) = (musician.Id, onClick);
        ImgQuality.Style = musician.QualityStyle;
        ImgProfile.Source = musician.AvatarImagePath;
        ImgGreyMask.SetActive(!isMeetLevelRequirement);
        RectTourMask.SetActive(musician.IsOnTour);
        TextMusicianLevel.Value = UiUtility.GetLevelLabel(isMeetLevelRequirement ? $"{musician.Level}" : $"<color=coral>{musician.Level}</color>");
        TextMusicianName.SetActive(!isSortByShowIncome);
        TextMusicianName.Value = UiUtility.GetText(musician.Name);
        TransShowIncomeUnit.SetActive(isSortByShowIncome);
        TextShowIncome.Value = FormatUtility.FormatMoney(musician.ShowIncomeCurrent);
    }

    private void OnClick()
    {
        AudioManager.PlaySound(AudioClipName.ScheduleArrange);
        _onClick?.Invoke(_musicianId);
    }
}
