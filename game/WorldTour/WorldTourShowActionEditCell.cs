using static Festival.Game.WorldTour.ShowActionLaunchHandler;

namespace Festival.Game.WorldTour;

/// <summary>A musician who could go, or sits on the bus already.</summary>
public sealed class WorldTourShowActionEditCell : Component
{
    public Panel ImgQuality = null!;
    public Image ImgProfile = null!;
    public Text TextFameValue = null!;
    public Text TextName = null!;
    public SceneObject RectInMissionMask = null!;
    public SceneObject RectSelectedMask = null!;
    public SceneObject ImgDeleteMark = null!;
    public Button BtnClick = null!;
    public Sequence AnimAttachToSlot = null!;

    private MusicianModel? _musician;
    private Action<MusicianModel>? _onClick;

    public void SetData(MusicianModel musician, CellState state, bool isInSlot, Action<MusicianModel> onClick)
    {
        if (isInSlot && (musician != _musician || !Object.IsActive))
            AnimAttachToSlot.Restart();
        (_musician, _onClick) = (musician, onClick);
        ImgQuality.Style = musician.QualityStyle;
        ImgProfile.Source = musician.AvatarImagePath;
        TextFameValue.Value = FormatUtility.FormatMoney(musician.Fame);
        TextName.Value = UiUtility.GetText(musician.Name);
        RectInMissionMask.SetActive(state == CellState.InMission);
        RectSelectedMask.SetActive(state == CellState.Chosen && !isInSlot);
        ImgDeleteMark.SetActive(state == CellState.Chosen);
    }

    protected override void Awake() => BtnClick.Clicked += () => _onClick?.Invoke(_musician!);
}
