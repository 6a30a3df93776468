namespace Festival.Game.Musicians;

/// <summary>How many there are, and how they are sorted.</summary>
public sealed class MusicianListFirstRow : Component
{
    public Text TextMusicianNumber = null!;
    public Dropdown DropdownSort = null!;
    public Button BtnArrow = null!;
    public SceneObject ImgArrowDown = null!;
    public SceneObject ImgArrowUp = null!;
    public SceneObject ObjPerformingSubCategory = null!;

    private Action? _onBtnArrowClick;
    private Action<int>? _onDropdownValueChanged;

    protected override void Awake()
    {
        BtnArrow.OnTap(OnBtnArrowClick);
        DropdownSort.Changed += OnDropdownChange;
    }

    public void SetData(MusicianListRow row, MusicianSortType sortType, bool isSortDescending, Action onBtnArrowClick, Action<int> onDropdownValueChanged)
    {
        (_onBtnArrowClick, _onDropdownValueChanged) = (onBtnArrowClick, onDropdownValueChanged);
        DropdownSort.SetOptions(Enum.GetNames<MusicianSortType>().Select(static name => UiUtility.GetText($"MusicianListPage_SortOption_{name}")), (int)sortType);
        ImgArrowDown.SetActive(isSortDescending);
        ImgArrowUp.SetActive(!isSortDescending);
        ObjPerformingSubCategory.SetActive(row.IsOfFreeMusicians);
        var musicians = App.Instance.MusicianManager;
        TextMusicianNumber.Value = $"{musicians.UnlockedMusicianCount}/{musicians.TotalMusicianCount}";
    }

    private void OnBtnArrowClick() => _onBtnArrowClick?.Invoke();

    private void OnDropdownChange(int index)
    {
        AudioManager.PlaySound(AudioClipName.ClickUI);
        _onDropdownValueChanged?.Invoke(index);
    }
}
