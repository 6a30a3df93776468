namespace Festival.Game.TalentShow;

/// <summary>A target of a stage: what it pays, and whether it has.</summary>
public sealed class TheVocalStageProgressNode : Component
{
    public Image ImgReward = null!;
    public Text TextRewardValue = null!;
    public SceneObject ImgCheckMark = null!;

    public void SetData(CommonRewardData reward, bool isRewardGet)
    {
        ImgReward.Source = RewardManager.GetRewardIconPath(reward.RewardType, reward.Value);
        TextRewardValue.Value = FormatUtility.FormatDiamond(reward.Value);
        ImgCheckMark.SetActive(isRewardGet);
    }
}
