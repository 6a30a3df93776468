namespace Festival.Game.TalentShow;

/// <summary>Somebody who could play.</summary>
public sealed class TheVocalMusicianCell : Component
{
    public Button BtnClick = null!;
    public Panel ImgBGQuality = null!;
    public Image ImgProfile = null!;
    public Text TextMusicianName = null!;
    public Text TextFameValue = null!;

    /// <summary>What shows that he stands on the stage.</summary>
    public List<SceneObject> Chosen = [];
    public SceneObject RectTourMask = null!;
    public TutorialUiRef TutorialRef = null!;

    private MusicianModel _musician = null!;

    public event Action<MusicianModel>? Clicked;

    public void SetData(MusicianModel musician, bool isChosen)
    {
        _musician = musician;
        ImgBGQuality.Style = musician.QualityStyle;
        ImgProfile.Source = musician.AvatarImagePath;
        TextMusicianName.Value = UiUtility.GetText(musician.Name);
        TextFameValue.Value = FormatUtility.FormatNumber(musician.Fame);
        foreach (var mark in Chosen)
            mark.SetActive(isChosen);
        RectTourMask.SetActive(musician.IsOnTour);
    }

    protected override void Awake() => BtnClick.Clicked += () => Clicked?.Invoke(_musician);
}
