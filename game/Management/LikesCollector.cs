namespace Festival.Game.Management;

/// <summary>A fan fence of the open map: people leave likes there until it is full.</summary>
public sealed class LikesCollector
{
    private static readonly Vector3 BubbleHeight = new(0, 3.4f, 0);

    private readonly DevZone _area;
    private readonly LikesCollectorStorageUI? _bubble;
    private float _timeCounter;

    public LikesCollector(DevZone area, int likes)
    {
        (_area, CurrentLikesCount) = (area, likes);
        _bubble = App.Instance.UIManager.OpenWorldUI(WorldUIId.LikesCollectorStorageUI, area.Object, offset: BubbleHeight) as LikesCollectorStorageUI;
        _bubble?.SetData(this);
    }

    public int DevZoneId => _area.DevZoneId;
    public int CurrentLikesCount { get; private set; }
    public bool IsFull => CurrentLikesCount >= FinalMaxStorageCount;

    /// <summary>From 0 to 1, until the next likes come.</summary>
    public float GenerateProgress => Math.Clamp(_timeCounter / Config.GlobalLikesCollectInterval, 0, 1);

    public float FinalLikesGenPerSec => LikesPerSecond(_area.GetCurrentLevelInfo()!);
    public int FinalMaxStorageCount => RoomOf(_area.GetCurrentLevelInfo()!);
    public float NextLevelFinalLikesGenPerSec => LikesPerSecond(_area.GetNextLevelInfo() ?? _area.GetCurrentLevelInfo()!);
    public int NextLevelFinalMaxStorageCount => RoomOf(_area.GetNextLevelInfo() ?? _area.GetCurrentLevelInfo()!);

    /// <summary>Where likes fly from.</summary>
    public SceneObject WorldUIRoot => _bubble?.Object ?? _area.Object;

    private static LikesCollectSystemConfig Config => SimConfig.Instance.LikesCollectSystemConfig;

    public int LikesIn(float minutes) => (int)MathF.Floor(FinalLikesGenPerSec * minutes * 60);

    /// <returns>How many likes have just come. What has no room stays away.</returns>
    public int Tick(float seconds)
    {
        _timeCounter += seconds;
        if (_timeCounter < Config.GlobalLikesCollectInterval)
            return 0;
        _timeCounter = 0;
        return Math.Clamp((int)MathF.Floor(Config.GlobalLikesCollectInterval * FinalLikesGenPerSec), 0, Math.Max(0, FinalMaxStorageCount - CurrentLikesCount));
    }

    internal void UpdateCurrentLikesCount(int likes)
    {
        CurrentLikesCount = likes;
        _bubble?.SetData(this);
    }

    internal void Close()
    {
        if (_bubble != null)
            App.Instance.UIManager.CloseWorldUI(_bubble, needAnim: false);
    }

    private static float LikesPerSecond(DevZoneLevelInfo level) => App.Instance.LikesCollectManager.GetCollectSpeedUpModifier() * Find<BuffInfo_LikesGenPerSec>(level).Value;

    private static int RoomOf(DevZoneLevelInfo level) => Find<BuffInfo_LikesStorageCount>(level).Value;

    private static T Find<T>(DevZoneLevelInfo level) where T : BuffInfo
    {
        foreach (var buff in level.BuffList)
            if (buff is T found)
                return found;
        throw new InvalidOperationException($"Level {level.Level} of a fan fence has no {typeof(T).Name}.");
    }
}
