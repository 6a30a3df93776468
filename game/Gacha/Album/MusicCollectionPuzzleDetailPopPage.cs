namespace Festival.Game.Gacha;

/// <summary>A picture as a whole, and its story.</summary>
public sealed class MusicCollectionPuzzleDetailPopPage : DataPage<MusicCollectionPuzzleDetailPopPage, PuzzleInfo>
{
    public Image pic = null!;
    public Text puzzleName = null!;
    public Text puzzleDesc = null!;
    public Button btnClose = null!;

    protected override void Awake() => CloseBy(btnClose);

    protected override void OnOpenBefore()
    {
        pic.Source = Data.Image;
        puzzleName.Value = UiUtility.GetText(Data.IdtName);
        puzzleDesc.Value = UiUtility.GetText(Data.IdtDesc);
    }
}
