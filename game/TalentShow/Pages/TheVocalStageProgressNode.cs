namespace Festival.Game.TalentShow;

/// <summary>A target of a stage: what it pays, and whether it has.</summary>
public sealed class TheVocalStageProgressNode : Component
{
    public Image ImgReward = null!;
    public Text TextRewardValue = null!;
    public SceneObject ImgCheckMark = null!;

    /// <summary>The stage that never ends hands out stars: one, two, three.</summary>
    public SceneObject RectStarContainer = null!;
    public List<SceneObject> ImgStars = [];

    /// <param name="stars">0 on all other stages.</param>
    public void SetData(CommonRewardData reward, bool isRewardGet, int stars)
    {
        RectStarContainer.SetActive(stars > 0);
        for (int i = 0; i < ImgStars.Count; i++)
            ImgStars[i].SetActive(i < stars);
        ImgReward.Source = RewardManager.GetRewardIconPath(reward.RewardType, reward.Value);
        TextRewardValue.Value = FormatUtility.FormatDiamond(reward.Value);
        ImgCheckMark.SetActive(isRewardGet);
    }
}
