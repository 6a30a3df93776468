namespace Festival.Game.Guides;

/// <summary>What each guide does, by its id in the table of guides.</summary>
public sealed class TutorialConfig : GameConfig<TutorialConfig>
{
    public Dictionary<int, List<GuideStep>> AllGuideSteps = [];

    /// <summary>What some of them do instead where fan fences gather likes.</summary>
    public Dictionary<int, List<GuideStep>> LikesGuideSteps = [];

    /// <returns>Null for a guide that has nothing to show yet.</returns>
    public List<GuideStep>? StepsOf(int guideId) =>
        !GameBranchConfig.HasJars && LikesGuideSteps.TryGetValue(guideId, out var steps) ? steps : AllGuideSteps.GetValueOrDefault(guideId);
}
