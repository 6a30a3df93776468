namespace Festival.Game.Progression;

/// <summary>Hands over what yesterday's place has earned. Whoever leaves without it finds it here again.</summary>
public sealed class RankRewardResultPage : DataPage<RankRewardResultPage, RankRewardInfo>
{
    public RankBadge Badge = null!;
    public List<CommonRewardItem> icons = [];
    public Button GetButton = null!;

    protected override void Awake() => GetButton.OnTap(OnGetClick);

    protected override void OnOpenBefore()
    {
        Badge.Show(Data.Id, $"{Data.Id}");
        CommonRewardItem.Show(icons, Data.Rewards);
    }

    private void OnGetClick()
    {
        App.Instance.RankManager.TakeRankReward(GetButton.Object);
        Close();
    }
}
