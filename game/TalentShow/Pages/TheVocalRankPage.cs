namespace Festival.Game.TalentShow;

/// <summary>The season's chart: who has brought the house down.</summary>
public sealed class TheVocalRankPage : UIPage
{
    public Button BtnClose = null!;
    public Text TimeText = null!;
    public SceneObject MidLayer = null!;
    public SceneObject MidEmptyLayer = null!;
    public VirtualList RankScroller = null!;

    /// <summary>The player's own place, while it is out of sight.</summary>
    public TheVocalRankCell PlayerRankCell = null!;

    private static TheVocalManager Talent => App.Instance.TheVocalManager;

    protected override void Awake()
    {
        CloseBy(BtnClose);
        RankScroller.Scrolled += RefreshPlayer;
        Object.RefreshEvery(1, RefreshTime);
        this.Listen<TheVocalManager.TheVocalRankChange>(UpdateRankUI);
    }

    protected override void OnOpenBefore()
    {
        RankScroller.Show<TheVocalRankCell>(Talent.GetRankModelList.Count, static (cell, index) => cell.SetData(index, Talent.GetRankModelList[index]));
        UpdateRankUI(default);
        RefreshTime();
    }

    private void UpdateRankUI(TheVocalManager.TheVocalRankChange e)
    {
        MidLayer.SetActive(Talent.IsRankingAvailable);
        MidEmptyLayer.SetActive(!Talent.IsRankingAvailable);
        RankScroller.SetCount(Talent.GetRankModelList.Count);
        RefreshPlayer();
    }

    private void RefreshPlayer()
    {
        int place = Talent.PlayerIndex;
        PlayerRankCell.Object.SetActive(place >= 0 && !RankScroller.IsInView(place));
        if (place >= 0)
            PlayerRankCell.SetData(place, Talent.GetRankModelList[place]);
    }

    private void RefreshTime() => TimeText.Value = UiUtility.GetText("TheVocal_Rank_Refresh", FormatUtility.FormatTimeLocalize(Math.Floor(Talent.CurrentThemeRemainTime)));
}
