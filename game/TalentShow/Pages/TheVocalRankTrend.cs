namespace Festival.Game.TalentShow;

/// <summary>The player's place on the chart, and how many places he has gone up or down.</summary>
public sealed class TheVocalRankTrend : Component
{
    public Text TextCurrentRank = null!;
    public SceneObject RectRankChange = null!;
    public Image ImgRankChangeArrowUp = null!;
    public Image ImgRankChangeArrowDown = null!;
    public Text TextRankChange = null!;

    private static TheVocalManager Talent => App.Instance.TheVocalManager;

    public void Refresh()
    {
        int climbed = Talent.GetRecentRankingChanges;
        TextCurrentRank.Value = Talent.PlayerRankText;
        RectRankChange.SetActive(Talent.IsRankingAvailable && climbed != 0);
        ImgRankChangeArrowUp.SetActive(climbed > 0);
        ImgRankChangeArrowDown.SetActive(climbed < 0);
        TextRankChange.Style = climbed < 0 ? "loss" : "gain";
        TextRankChange.Value = Math.Abs(climbed).ToString();
    }
}
