namespace Festival.Game.Progression;

public sealed class QuestSystemConfig : GameConfig<QuestSystemConfig>
{
    /// <summary>Tasks that the player has claimed before a quest may bring an extra offer.</summary>
    public int ExtraRewardEnableQuestNeed = 5;
    public int ExtraRewardTriggerCountBase = 2;
    public Vector2 ExtraRewardTriggerCountRange = new(0, 3);
    public int ExtraRewardTriggerCountBase_NoAds = 2;
    public Vector2 ExtraRewardTriggerCountRange_NoAds = new(0, 3);
    public int ExtraRewardRefuseThreshold = 3;
}
