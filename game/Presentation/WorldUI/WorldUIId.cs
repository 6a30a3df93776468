namespace Festival.Game.Presentation;

/// <summary>Every kind of interface element that stands on the map. Its template has the same name.</summary>
public enum WorldUIId
{
    ShowEmojiBubble,
    CrowdEmojiBubble,
    CrowdInteractionBubble,
    CrowdTradeSettlement,
    StageStorageUI,
    TutorialEmojiBubble,
    DevZoneUpgradeTime,
    BattlePassStar,
    LikesCollectorStorageUI,
    HideQualityBubble,
    NullMusicianStateBubble,
    TutorialWorldButton,
}
