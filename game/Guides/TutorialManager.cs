namespace Festival.Game.Guides;

/// <summary>
/// Runs the guides that show a new player round: one at a time, each once in a game. While one runs, the player can only
/// touch what it points at, and nothing is saved: who quits in the middle finds everything as it was before.
/// </summary>
public sealed partial class TutorialManager : IRecorderHandler
{
    /// <summary>Until it is done the game keeps still, and what it needs costs nothing.</summary>
    public const int FirstGuide = 1;

    /// <summary>They came to the game later: the first star of the Season Ribbon, show ticket and bag of stickers.</summary>
    private static readonly int[] ShortGuides = [7, 8, 10];

    private readonly HashSet<int> _completedGuideList = [];
    private bool _isOlderThanShortGuides;
    private bool _pauseGame, _pauseGame_Dialog, _pauseSimTime, _isPauseCrowdSpawner;
    private float _crowdSpeedRate = 1;

    public static TutorialManager Instance => App.Instance.TutorialManager;
    public static bool IsGuideRunning => App.Exists && Instance._currentGuideData != null;

    /// <summary>A guide speaks: the map's clock waits for it.</summary>
    public static bool IsPauseGame => Instance is { _pauseGame: true, _pauseGame_Dialog: true };

    /// <summary>A guide holds the time of day while visitors go on.</summary>
    public static bool IsPauseSimTime => Instance._pauseSimTime;

    /// <summary>Nobody new arrives while a guide needs the map for itself.</summary>
    public static bool IsPauseCrowdSpawner { get => Instance._isPauseCrowdSpawner; set => Instance._isPauseCrowdSpawner = value; }
    public static float CrowdSpeedRate => Instance._crowdSpeedRate;

    private static SimManager Map => SimManager.Instance;
    private static UIManager Pages => App.Instance.UIManager;

    public static bool IsThisGuideRunning(int guideId) => Instance._currentGuideData?.Id == guideId;
    public static bool IsGuideCompleted(int guideId) => Instance._completedGuideList.Contains(guideId);

    public void Load(GameRecord record)
    {
        _completedGuideList.Clear();
        _isOlderThanShortGuides = record.tutorialRecordVersion == TutorialRecordVersion.Init;
        if (record.tutorialRecordVersion != TutorialRecordVersion.NoVersion)
            _completedGuideList.UnionWith(record.completedGuide);
        // Whoever has played before there were guides needs none.
        else if (record.version != GameRecordVersion.NoVersion)
            _completedGuideList.UnionWith(TableManager.Tables.TbGuideData.DataList.Select(static guide => guide.Id));
    }

    public void Save(GameRecord record) => (record.tutorialRecordVersion, record.completedGuide) = (TutorialRecordVersion.ShortGuides, [.. _completedGuideList]);

    public bool IsAllowSave() => !IsGuideRunning;

    public void PauseGame()
    {
        _pauseGame = true;
        UpdatePauseGameState();
    }

    public void ResumeGame()
    {
        _pauseGame = false;
        UpdatePauseGameState();
    }

    public void PauseSimTime() => _pauseSimTime = true;
    public void ResumeSimTime() => _pauseSimTime = false;

    public void SetCrowdSpeedRate(float rate)
    {
        _crowdSpeedRate = rate;
        foreach (var actor in CrowdActor.AllActorList)
            actor.UpdateFinalMoveSpeed();
    }

    public void SetGameTimeRate(float rate) => AppTimeUtil.ScaleTime(rate);

    private void UpdatePauseGameState()
    {
        if (_pauseGame || _pauseGame_Dialog)
            AppTimeUtil.PauseGame(PauseGameCause.Tutorial);
        else
            AppTimeUtil.StartGame(PauseGameCause.Tutorial);
    }
}
