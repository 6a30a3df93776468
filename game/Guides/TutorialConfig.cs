namespace Festival.Game.Guides;

/// <summary>What each guide does, by its id in the table of guides.</summary>
public sealed class TutorialConfig : GameConfig<TutorialConfig>
{
    public Dictionary<int, List<GuideStep>> AllGuideSteps = [];
}
