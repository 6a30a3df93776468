namespace Festival.Game.Gacha;

/// <summary>Presents the album of a season that has just begun.</summary>
public sealed class MusicCollectionPuzzleGroupDetailPage : DataPage<MusicCollectionPuzzleGroupDetailPage, MusicCollectionPuzzleGroupModel>
{
    public Image pic = null!;
    public Text puzzleGroupName = null!;
    public List<MusicCollectionPuzzleRewardItem> rewardItems = null!;
    public Button btnPuzzle = null!;

    protected override void Awake()
    {
        // The back key leaves it, too.
        CloseBy();
        btnPuzzle.OnTap(OnPuzzleClick);
    }

    protected override void OnOpenBefore()
    {
        var row = Data.PuzzleGroupInfo;
        pic.Source = row.Image;
        puzzleGroupName.Value = UiUtility.GetText(row.IdtName);
        for (int i = 0; i < rewardItems.Count; i++)
        {
            rewardItems[i].Object.SetActive(i < row.Rewards.Count);
            if (i < row.Rewards.Count)
                rewardItems[i].SetData(row.Rewards[i].RewardType, row.Rewards[i].Value);
        }
    }

    private void OnPuzzleClick()
    {
        Close();
        MusicCollectionPuzzlePage.Open(Data);
    }
}
