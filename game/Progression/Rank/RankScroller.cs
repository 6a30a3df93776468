namespace Festival.Game.Progression;

/// <summary>The places of the chart. The player's own is pinned below them while it is out of sight.</summary>
public sealed class RankScroller : Component
{
    public const string TutorialRankNumOneBtnId = "排行榜第1名";

    public VirtualList EGrid = null!;
    public RankCell PlayerRankCell = null!;

    private List<RankModel> _datas = [];

    private static RankManager Ranks => App.Instance.RankManager;

    public void ShowFromStart(List<RankModel> rows)
    {
        _datas = rows;
        EGrid.Show<RankCell>(rows.Count, FillCell);
        RefreshPlayer();
    }

    /// <summary>New scores where the player is reading.</summary>
    public void RefreshData(List<RankModel> rows)
    {
        _datas = rows;
        EGrid.SetCount(rows.Count);
        RefreshPlayer();
    }

    protected override void Awake() => EGrid.Scrolled += UdpatePlayerCellShow;

    private void FillCell(RankCell cell, int index) => cell.SetData(index, _datas[index]);

    private void RefreshPlayer()
    {
        int place = Ranks.PlayerIndex;
        if (place >= 0)
            PlayerRankCell.SetData(place, Ranks.GetPlayerRankModel());
        UdpatePlayerCellShow();
    }

    private void UdpatePlayerCellShow() => PlayerRankCell.Object.SetActive(Ranks.PlayerIndex >= 0 && !EGrid.IsInView(Ranks.PlayerIndex));
}
