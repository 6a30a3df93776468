namespace Festival.Game.TimedEvents;

/// <summary>A present for having played so long today.</summary>
public sealed class OnlineDurationPage_RewardCell : Component
{
    public Text DescText = null!;
    public Image RewardIcon = null!;
    public Text RewardValueText = null!;
    public Button RewardButton = null!;
    public SceneObject ImageCountDown = null!;
    public Text CountDownText = null!;
    public SceneObject FinishedGo = null!;

    private OnlineDurationPage _page = null!;
    private OnlineDurationFreeRewardData? _row;

    private static OnlineDurationManager Online => App.Instance.OnlineDurationManager;

    public void SetData(OnlineDurationPage page, OnlineDurationFreeRewardData row)
    {
        (_page, _row) = (page, row);
        var reward = row.FreeReward[0];
        DescText.Value = UiUtility.GetText(row.FreeOnlineDesc, row.Time / 60);
        RewardIcon.Source = RewardManager.GetRewardIconPath(reward.RewardType, reward.Value);
        RewardValueText.Value = RewardManager.GetRewardStringFormatValue(reward.RewardType, reward.Value);
        RewardButton.SetActive(Online.CanTake(row));
        FinishedGo.SetActive(Online.IsTaken(row));
        ImageCountDown.SetActive(!Online.CanTake(row) && !Online.IsTaken(row));
        RefreshTime();
    }

    protected override void Awake()
    {
        RewardButton.OnTap(OnClick);
        Object.RefreshEvery(1, RefreshTime);
    }

    private void RefreshTime()
    {
        if (_row != null && ImageCountDown.ActiveSelf)
            CountDownText.Value = FormatUtility.FormatTime(Math.Ceiling(Online.GetRemainedTime(_row)));
    }

    private void OnClick()
    {
        if (_row != null && Online.Take(_row, RewardIcon.Object))
            _page.ShowWhatItIsGoodFor(RewardIcon.Object);
    }
}
