namespace Festival.Game.TimedEvents;

/// <summary>One more present, for an advert: so many free ones must be taken before it.</summary>
public sealed class OnlineDurationPage_BottomReward : Component
{
    public Button PackButton = null!;
    public Image PackIcon = null!;
    public SceneObject PackGotten = null!;
    public SceneObject LightEffect = null!;
    public SceneObject AdsImage = null!;
    public Text RewardNum = null!;

    // One for each free present, and an arrow between two of them.
    public List<SceneObject> ProgressPoints = [];
    public List<SceneObject> ProgressFilledPoints = [];
    public List<SceneObject> ProgressArrows = [];
    public List<SceneObject> ProgressFilledArrows = [];

    private OnlineDurationAdRewardData _row = null!;

    private static OnlineDurationManager Online => App.Instance.OnlineDurationManager;

    internal static string? IconOf(OnlineDurationAdRewardData row) => StoreConfig.Instance.AdRewardIconList[row.IconIndex - 1].Address;

    public void SetData(OnlineDurationAdRewardData row)
    {
        _row = row;
        var reward = row.AdReward[0];
        PackIcon.Source = IconOf(row);
        RewardNum.Value = RewardManager.GetRewardStringFormatValue(reward.RewardType, reward.Value);
        AdsImage.SetActive(!Online.IsTaken(row) && !App.Instance.AccountManager.IsNoAds() && !Online.CheckAdRewardGotSkipAd(row));
        PackGotten.SetActive(Online.IsTaken(row));
        LightEffect.SetActive(Online.CanTake(row));
        if (Online.CanTake(row))
            AnalyticsManager.OnRewardVideoBtnShow(VideoSceneId.OnlineDurationWatchAdReward);
        int progress = Online.GetProgress(row);
        for (int i = 0; i < ProgressPoints.Count; i++)
        {
            ProgressPoints[i].SetActive(i < row.Number);
            ProgressFilledPoints[i].SetActive(i < row.Number && i < progress);
            if (i >= ProgressArrows.Count)
                continue;
            ProgressArrows[i].SetActive(i < row.Number - 1);
            ProgressFilledArrows[i].SetActive(i < row.Number - 1 && i < progress - 1);
        }
    }

    protected override void Awake() => PackButton.OnTap(OnClick);

    private void OnClick()
    {
        var row = _row;
        if (Online.IsTaken(row))
            return;
        if (!Online.CanTake(row))
            GameMessageManager.AddHintToast(new(Description: UiUtility.GetText("OnlineDurationPage_AdRewardHint", row.Number - Online.GetProgress(row)), MessageId: 2));
        else if (Online.CheckAdRewardGotSkipAd(row))
            Take();
        else
            App.Instance.AdManager.Pay(VideoSceneId.OnlineDurationWatchAdReward, Take);

        void Take() => Online.Take(row, PackIcon.Object);
    }
}
