namespace Festival.Game.Guides;

/// <summary>The guides that show a new player round.</summary>
public sealed class TutorialManager() : LockedFeature(
    [
        nameof(GameRecord.tutorialRecordVersion), nameof(GameRecord.completedGuide)
    ])
{
    public static bool IsGuideRunning => false;
    public static bool IsThisGuideRunning(int guideId) => false;

    /// <summary>A guide speaks: the map's clock waits for it.</summary>
    public static bool IsPauseGame => false;

    /// <summary>A guide holds the time of day while visitors go on.</summary>
    public static bool IsPauseSimTime => false;

    /// <summary>Nobody new arrives while a guide needs the map for itself.</summary>
    public static bool IsPauseCrowdSpawner => false;
    public static float CrowdSpeedRate => 1;

    /// <summary>Nobody has to wait for guides that do not exist yet.</summary>
    public static bool IsGuideCompleted(int guideId) => true;
    public void OnTrigger_Login() { }
    public void InitPost() { }
    public void TryStartGuide() { }
    public void Tick() { }
}
