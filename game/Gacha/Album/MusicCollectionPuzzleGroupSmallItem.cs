namespace Festival.Game.Gacha;

/// <summary>An album on the shelf.</summary>
public sealed class MusicCollectionPuzzleGroupSmallItem : Component
{
    public Button btnPuzzle = null!;
    public SceneObject OpenArea = null!;
    public SceneObject UnOpenArea = null!;
    public Image PuzzleIcon = null!;
    public Image Teaser = null!;
    public Text PuzzleGroupName = null!;
    public Text PuzzleProcessCount = null!;
    public SceneObject FinishIcon = null!;
    public SceneObject Redpoint = null!;

    private MusicCollectionPuzzleGroupModel _groupModel = null!;

    public void SetData(MusicCollectionPuzzleGroupModel album)
    {
        _groupModel = album;
        OpenArea.SetActive(album.IsOpen);
        UnOpenArea.SetActive(!album.IsOpen);
        btnPuzzle.Interactable = album.IsOpen;
        PuzzleIcon.Source = Teaser.Source = album.PuzzleGroupInfo.Image;
        PuzzleGroupName.Value = UiUtility.GetText(album.PuzzleGroupInfo.IdtName);
        PuzzleProcessCount.Value = $"{album.GetCurPuzzleGroupCurScore}/{album.GetCurPuzzleGroupTotolScore}";
        FinishIcon.SetActive(album.IsFinished);
        Redpoint.SetActive(album.HaveRedpoint);
    }

    protected override void Awake() => btnPuzzle.OnTap(OnClick);

    private void OnClick() => MusicCollectionPuzzlePage.Open(_groupModel);
}
