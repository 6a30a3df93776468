namespace Festival.Game.TimedEvents;

/// <summary>The basket that is there every day after the first week.</summary>
public sealed class SevenDaySignInEveryDayInfo : Component
{
    public Button rewardButton = null!;
    public SevenDaySignInEverydayReward reward1 = null!;
    public SevenDaySignInEverydayReward reward2 = null!;
    public SceneObject tickGo1 = null!;
    public SceneObject tickGo2 = null!;
    public SceneObject mask = null!;

    private static SevenDaySignInManager SignIn => App.Instance.SevenDaySignInManager;

    public void RefreshData()
    {
        var rewards = SevenDaySignInManager.LoopRewards;
        bool isTaken = SignIn.IsLoopRewardRewarded;
        reward1.SetData(rewards[0], isTaken);
        reward2.Object.SetActive(rewards.Count > 1);
        if (rewards.Count > 1)
            reward2.SetData(rewards[1], isTaken);
        tickGo1.SetActive(isTaken);
        tickGo2.SetActive(isTaken && rewards.Count > 1);
        mask.SetActive(isTaken);
    }

    protected override void Awake() => rewardButton.OnTap(OnClick);

    private void OnClick() => SignIn.TakeLoopReward([reward1.Object, reward2.Object]);
}

/// <summary>One of the things in the basket.</summary>
public sealed class SevenDaySignInEverydayReward : Component
{
    public SceneObject lightBg = null!;
    public Image icon = null!;
    public Text text = null!;

    public void SetData(CommonRewardData reward, bool isTaken)
    {
        lightBg.SetActive(!isTaken);
        icon.Source = RewardManager.GetRewardIconPath(reward.RewardType, reward.Value);
        text.Value = RewardManager.GetRewardStringFormatValue(reward.RewardType, reward.Value);
    }
}
