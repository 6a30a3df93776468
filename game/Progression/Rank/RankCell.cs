namespace Festival.Game.Progression;

/// <summary>Somebody's place in the chart, and what it will bring.</summary>
public sealed class RankCell : Component
{
    public SceneObject Bg = null!;
    public SceneObject PlayerBg = null!;
    public RankBadge Badge = null!;
    public Text nameText = null!;
    public Text scoreText = null!;
    [TemplateName("_rewardCell")] public List<CommonRewardItem> Rewards = [];
    public TutorialUiRef TutorialRefBtnNumOne = null!;

    public void SetData(int dataIndex, RankModel data)
    {
        int place = dataIndex + 1;
        var table = TableManager.Tables.TbRankReward;
        Badge.Show(place, place >= table.DataList.Count ? $"{place}+" : $"{place}");
        nameText.Value = data.GetPlayerName();
        scoreText.Value = FormatUtility.FormatMoney(data.GetScore());
        Bg.SetActive(!data.IsPlayer);
        PlayerBg.SetActive(data.IsPlayer);
        CommonRewardItem.Show(Rewards, table.GetOrDefault(place)?.Rewards ?? []);
        if (dataIndex == 0)
            TutorialRefBtnNumOne.RegisterId(RankScroller.TutorialRankNumOneBtnId);
    }
}
