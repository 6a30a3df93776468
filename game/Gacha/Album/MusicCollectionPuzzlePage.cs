using static Festival.Game.Gacha.MusicCollectionManager;

namespace Festival.Game.Gacha;

/// <summary>The pictures of one album, and what all of them together pay.</summary>
public sealed class MusicCollectionPuzzlePage : DataPage<MusicCollectionPuzzlePage, MusicCollectionPuzzleGroupModel>
{
    public Button BtnClose = null!;
    public Text PuzzleName = null!;
    public Image pic = null!;
    public ProgressBar slicedFilledImage = null!;
    public Text PuzzleProcessCount = null!;
    public MusicCollectionPuzzleRewardItem RewardItem = null!;
    public SceneObject FinishedIcon = null!;
    public SceneObject RedPoint = null!;
    public VirtualList EGrid = null!;

    protected override void Awake()
    {
        CloseBy(BtnClose);
        this.Listen<PuzzleRedpointData>(_ => RefreshTotalPanel());
    }

    protected override void OnOpenBefore()
    {
        EGrid.Show<MusicCollectionPuzzleSmallItem>(Data.GetPuzzleModel.Count, (item, index) => item.SetData(Data, Data.GetPuzzleModel[index]));
        RefreshTotalPanel();
    }

    private void RefreshTotalPanel()
    {
        var row = Data.PuzzleGroupInfo;
        int placed = Data.GetCurPuzzleGroupCurScore, total = Data.GetCurPuzzleGroupTotolScore;
        pic.Source = row.Image;
        PuzzleName.Value = UiUtility.GetText(row.IdtName);
        PuzzleProcessCount.Value = $"{placed}/{total}";
        slicedFilledImage.Value = (float)placed / total;
        RewardItem.SetData(row.RewardType, row.RewardValue, Data.IsCanReward ? OnRewardClick : null);
        RewardItem.Object.SetActive(!Data.IsFinished);
        FinishedIcon.SetActive(Data.IsFinished);
        RedPoint.SetActive(Data.IsCanReward);
        EGrid.Refresh();
    }

    private void OnRewardClick() => App.Instance.MusicCollectionManager.OnPuzzleGroupReward(Data, RewardItem.Object);
}
