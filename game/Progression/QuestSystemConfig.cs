namespace Festival.Game.Progression;

public sealed class QuestSystemConfig : GameConfig<QuestSystemConfig>
{
    /// <summary>Tasks that the player has claimed before a quest may bring an extra offer.</summary>
    public int ExtraRewardEnableQuestNeed = 5;
}
