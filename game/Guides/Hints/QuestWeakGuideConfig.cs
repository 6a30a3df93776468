using System.Text.Json.Serialization;

namespace Festival.Game.Guides;

/// <summary>The soft hints: where a hand or a circle of light helps a player who has asked where to go.</summary>
public sealed class QuestWeakGuideConfig : GameConfig<QuestWeakGuideConfig>
{
    public enum GuideElement { Finger, LightCircle }

    /// <summary>Points at one thing, found by whichever of the names is set.</summary>
    public record struct QuestWeakGuideStepInfo
    {
        public GuideElement GuideElement;
        public string? WeakGuideUIRefId;

        /// <summary>The first of a group that is on screen.</summary>
        public string? WeakGuideUIRefGroupId;

        /// <summary>Real seconds: pages have to come in first.</summary>
        public float StepStartDelayTime;

        /// <summary>Seconds of the game after which the whole hint goes; 0 leaves that to the player.</summary>
        public float StepAutoCloseTime;

        /// <summary>The thing itself, from code.</summary>
        [JsonIgnore] public SceneObject? TargetUIRefObj;
    }

    public sealed class QuestWeakGuideInfo
    {
        /// <summary>For whoever edits them.</summary>
        public ChapterTaskPurpose QuestPurpose;
        public List<QuestWeakGuideStepInfo> QuestWeakGuideStepInfoList = [];
    }

    /// <summary>First what something is missing for, then what can be built.</summary>
    public QuestWeakGuideInfo BuildArea_WeakGuideInfo = new();

    /// <summary>First what can be improved, then what something is missing for.</summary>
    public QuestWeakGuideInfo UpgradeFacilityInArea_WeakGuideInfo = new();
    public QuestWeakGuideInfo ScheduledMusicianNumberReach_WeakGuideInfo = new();

    public List<QuestWeakGuideStepInfo> WeakGuideSteps_ShopExtraCash = [];
    public List<QuestWeakGuideStepInfo> WeakGuideSteps_WorldTourSwitchArea = [];

    /// <summary>One for each of the three who help with orders.</summary>
    public List<QuestWeakGuideStepInfo> WeakGuideSteps_ReliverOrderAssistant = [];
}
