namespace Festival.Game.Progression;

/// <summary>The Ministry's meter: points on the way to the day's next present.</summary>
public sealed class RankPhasePanel : Component
{
    public Text ProcessText = null!;
    public ProgressBar ProcessSliced = null!;
    public SceneObject CanRewardLight = null!;
    public Panel HaveReward = null!;
    public Image RewardIcon = null!;
    public Text RewardCount = null!;
    public SceneObject RewardDone = null!;

    private static RankManager Ranks => App.Instance.RankManager;

    public void Refresh()
    {
        ProcessText.Value = Ranks.GetProceeDisplayString();
        ProcessSliced.Value = Ranks.GetProceePerfect();
        CanRewardLight.SetActive(Ranks.IsCanTaskReward());
        var phase = Ranks.GetCurrentPhaseDataInfo();
        HaveReward.SetActive(phase != null);
        RewardDone.SetActive(phase == null);
        if (phase == null)
            return;
        RewardIcon.Source = RewardManager.GetRewardIconPath(phase.RewardType, phase.RewardValue);
        RewardCount.Value = RewardManager.GetRewardStringFormatValue(phase.RewardType, phase.RewardValue);
    }
}
