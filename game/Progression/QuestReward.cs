namespace Festival.Game.Progression;

/// <summary>What a task brings: one of six icons, and how much of it.</summary>
public sealed class QuestReward : Component
{
    public Image ImgIconCash = null!;
    public Image ImgIconGold = null!;
    public Image ImgIconDiamonds = null!;
    public Image ImgIconGachaKeyB = null!;
    public Image ImgIconGachaKeyA = null!;
    public Image ImgIconGachaKeyS = null!;
    public Text TextRewardValue = null!;

    public void Show(CommonRewardData reward)
    {
        ImgIconCash.SetActive(reward.RewardType is CommonRewardType.Cash or CommonRewardType.CashFixed);
        ImgIconGold.SetActive(reward.RewardType == CommonRewardType.Gold);
        ImgIconDiamonds.SetActive(reward.RewardType == CommonRewardType.Diamond);
        ImgIconGachaKeyB.SetActive(reward.RewardType == CommonRewardType.GachaKeyB);
        ImgIconGachaKeyA.SetActive(reward.RewardType == CommonRewardType.GachaKeyA);
        ImgIconGachaKeyS.SetActive(reward.RewardType == CommonRewardType.GachaKeyS);
        TextRewardValue.Value = RewardManager.GetRewardStringFormatValue(reward.RewardType, reward.Value);
    }
}
