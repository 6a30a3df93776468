namespace Festival.Game.Progression;

// The ways to its pages.
public sealed partial class RankManager
{
    private static UIManager Pages => App.Instance.UIManager;

    void IFeature.Enter()
    {
        if (IsBaseFunctionValid)
            EnterRankPage();
        else
            GameMessageManager.ShowLocked(Config.UnlockPlayerLevel);
    }

    public void EnterRankPage()
    {
        if (IsBaseFunctionValid)
            Pages.TryOpenPage(UIPageId.RankPage);
    }

    public void EnterRankRewardTipsPopPage()
    {
        if (IsBaseFunctionValid)
            Pages.TryOpenPage(UIPageId.RankRewardTipsPopPage);
    }

    /// <summary>Yesterday's reward, if it still waits, lies above the chart.</summary>
    public void CheckNeedOpenRankPage()
    {
        if (GetWaitingRankReward() is { } row)
            RankRewardResultPage.Open(row);
    }
}
