namespace Festival.Game.Progression;

/// <summary>What a task brings, and how much of it.</summary>
public sealed class QuestReward : Component
{
    public Image ImgIcon = null!;
    public Text TextRewardValue = null!;

    public void Show(CommonRewardData reward)
    {
        ImgIcon.Source = RewardManager.GetRewardIconPath(reward.RewardType, reward.Value);
        TextRewardValue.Value = RewardManager.GetRewardStringFormatValue(reward.RewardType, reward.Value);
    }
}
