namespace Festival.Game.Management;

/// <summary>
/// Fan fences gather likes. They belong to one of the game's two economies; in the other one they are scenery, and what
/// was saved of them is kept.
/// </summary>
public sealed class LikesCollectManager : IRecorderHandler
{
    private readonly List<LikesCollector> _currLevelLikesCollectorList = [];

    /// <summary>Likes by map and area.</summary>
    private readonly Dictionary<int, Dictionary<int, int>> _allLevelCollectorArchiveDict = [];

    private int _collectAtOnceTimesInDay, _adsCollectAtOnceTimesInDay;
    private bool _isInit;

    /// <summary>Likes go to the purse by themselves.</summary>
    public LikesBoost AutoCollect { get; } = new(CommonBuffType.AutoCollectLikes, static config => (config.AutoCollectLastMinutes, config.AutoCollectCoolDownMinutes));

    /// <summary>More likes come.</summary>
    public LikesBoost CollectSpeedUp { get; } = new(CommonBuffType.LikesCollectSpeedBonus, static config => (config.CollectSpeedUpLastMinutes, config.CollectSpeedUpCoolDownMinutes));

    public int CollectAtOnceTimesLeftToday => Math.Max(0, Config.CollectAtOnceMaxTimesOneDay - _collectAtOnceTimesInDay);
    public int AdsCollectAtOnceTimesLeftToday => Math.Max(0, Config.AdsCollectAtOnceMaxTimesOneDay - _adsCollectAtOnceTimesInDay);
    public int CollectAtOnceTimesLeftTotal => CollectAtOnceTimesLeftToday + AdsCollectAtOnceTimesLeftToday;
    public int CollectAtOnceTimesMaxTotal => Config.CollectAtOnceMaxTimesOneDay + Config.AdsCollectAtOnceMaxTimesOneDay;

    private static LikesCollectSystemConfig Config => SimConfig.Instance.LikesCollectSystemConfig;
    private static SimManager Map => SimManager.Instance;
    private static IReadOnlyList<DevZone> Fences => Map.SpecialDevZoneMap.GetValueOrDefault(SpecialDevZoneType.LikesCollector) ?? [];

    private Dictionary<int, int> Stored =>
        _allLevelCollectorArchiveDict.TryGetValue(Map.TargetLevelId, out var stored) ? stored : _allLevelCollectorArchiveDict[Map.TargetLevelId] = [];

    public void Init()
    {
        if (GameBranchConfig.HasJars)
            return;
        _isInit = true;
        MessageSystem.Register<DevZoneApplyStateChangeEvent>(OnAreaChanged);
        EnterGameLevel(Map.TargetLevelId);
    }

    public void EnterGameLevel(int gameLevelId)
    {
        if (!_isInit)
            return;
        foreach (var fence in Fences)
            Watch(fence);
    }

    public void LeaveGameLevel()
    {
        foreach (var collector in _currLevelLikesCollectorList)
            collector.Close();
        _currLevelLikesCollectorList.Clear();
    }

    public void Update()
    {
        if (!_isInit)
            return;
        AutoCollect.Update();
        CollectSpeedUp.Update();
        foreach (var collector in _currLevelLikesCollectorList)
        {
            AddLikes(collector, collector.Tick(Time.UnscaledDelta));
            if (AutoCollect.IsOn)
                HarvestLikesFormCollector(collector, SingerUIUtility.IsStayInMainPage ? collector.WorldUIRoot : null);
        }
    }

    public LikesCollector? GetLikesCollector(int devZoneId) => _currLevelLikesCollectorList.Find(collector => collector.DevZoneId == devZoneId);

    /// <summary>A present. What a fence has no room for is lost.</summary>
    public void AddLikesToCollector(int devZoneId, int addAmount)
    {
        if (GetLikesCollector(devZoneId) is { } collector)
            AddLikes(collector, Math.Min(addAmount, collector.FinalMaxStorageCount - collector.CurrentLikesCount));
    }

    public float GetCollectSpeedUpModifier()
    {
        float assistant = App.Instance.BuffManager.GetBuffValue(CommonBuffType.LikesCollectSpeedBonus);
        return 1 + (assistant > 0 ? assistant : CollectSpeedUp.IsRunning ? Config.CollectSpeedUpModifier : 0);
    }

    /// <summary>What all fences of the map gather in so many minutes, had they room for it.</summary>
    public int EvaluateLikesGenerateInRealMinutes(float minutes) => _currLevelLikesCollectorList.Sum(collector => collector.LikesIn(minutes));

    /// <param name="flyStart">The likes fly from here; without it the counter changes at once.</param>
    /// <returns>False when there was nothing to collect.</returns>
    public bool HarvestLikesFormCollector(LikesCollector collector, SceneObject? flyStart)
    {
        int likes = collector.CurrentLikesCount;
        if (likes < 1)
            return false;
        using var save = new RecordTransaction(ETransactionName.LikesCollectorChange);
        Store(collector, 0);
        Pay(likes, flyStart, isByPlayer: !AutoCollect.IsOn);
        return true;
    }

    /// <summary>What the next minutes would bring, on top of what is there.</summary>
    public int EvaluateCollectAtOnceLikesGenerate(LikesCollector collector) => Math.Max(collector.LikesIn(Config.CollectAtOnceRewardTime), Config.CollectAtOnceMinLikesGenerate);

    /// <summary>First for adverts, then for diamonds.</summary>
    /// <param name="isAdvert">One has been watched for it.</param>
    public bool CollectAtOnce(LikesCollector collector, bool isAdvert, SceneObject flyStart)
    {
        var wallet = App.Instance.AccountManager;
        if (isAdvert ? AdsCollectAtOnceTimesLeftToday < 1 : CollectAtOnceTimesLeftToday < 1 || !wallet.IsDiamondEnough(Config.CollectAtOnceDiamondsCost))
            return false;
        using var save = new RecordTransaction(ETransactionName.LikesCollectorChange);
        if (isAdvert)
            _adsCollectAtOnceTimesInDay++;
        else
        {
            _collectAtOnceTimesInDay++;
            wallet.CostDiamond(Config.CollectAtOnceDiamondsCost);
            AnalyticsManager.OnGemConsume("singerexp_immediately", Config.CollectAtOnceDiamondsCost);
        }
        Pay(EvaluateCollectAtOnceLikesGenerate(collector), flyStart, isByPlayer: false);
        return true;
    }

    public void RedirectUIToFirstCollector()
    {
        SingerUIUtility.CloseAllPageExceptMainPage();
        if (_isInit && Fences is [var fence, ..])
            fence.OpenSelectedUi(reopen: false, isPlaySound: true);
    }

    public void ResetOnDayPass() => (_collectAtOnceTimesInDay, _adsCollectAtOnceTimesInDay) = (0, 0);

    public void Load(GameRecord record)
    {
        _allLevelCollectorArchiveDict.Clear();
        foreach (var map in record.GameLevelLikesCollectorRecords)
            _allLevelCollectorArchiveDict[map.GameLevelId] = map.LikesCollectors.ToDictionary(static fence => fence.DevZoneId, static fence => fence.LikesStorageCount);
        (_collectAtOnceTimesInDay, _adsCollectAtOnceTimesInDay) = (record.CollectAtOnceTimesInDay, record.AdsCollectAtOnceTimesInDay);
        AutoCollect.Load(record.IsTemporaryAutoCollectRunning, record.LastTempAutoCollectStartTimeStamp);
        CollectSpeedUp.Load(record.IsTemporaryCollectSpeedUpRunning, record.LastTempCollectSpeedUpStartTimeStamp);
    }

    public void Save(GameRecord record)
    {
        record.LikesCollectSystemVersion = LikesCollectSystemVersion.Init;
        record.GameLevelLikesCollectorRecords =
        [
            .. _allLevelCollectorArchiveDict.Select(static map => new GameLevelLikesCollectorRecord
            {
                GameLevelId = map.Key,
                LikesCollectors = [.. map.Value.Select(static fence => new LikesCollectorRecord { DevZoneId = fence.Key, LikesStorageCount = fence.Value })],
            }),
        ];
        (record.CollectAtOnceTimesInDay, record.AdsCollectAtOnceTimesInDay) = (_collectAtOnceTimesInDay, _adsCollectAtOnceTimesInDay);
        (record.IsTemporaryAutoCollectRunning, record.LastTempAutoCollectStartTimeStamp) = AutoCollect.Save();
        (record.IsTemporaryCollectSpeedUpRunning, record.LastTempCollectSpeedUpStartTimeStamp) = CollectSpeedUp.Save();
    }

    private void Watch(DevZone fence)
    {
        if (fence.IsStanding && GetLikesCollector(fence.DevZoneId) == null)
            _currLevelLikesCollectorList.Add(new(fence, Stored.GetValueOrDefault(fence.DevZoneId)));
    }

    private void OnAreaChanged(DevZoneApplyStateChangeEvent e)
    {
        if (Fences.Contains(e.DevZone))
            Watch(e.DevZone);
    }

    /// <summary>A full fence changes nothing, so it saves nothing.</summary>
    private void AddLikes(LikesCollector collector, int likes)
    {
        if (likes < 1)
            return;
        using var save = new RecordTransaction(ETransactionName.LikesCollectorChange);
        Store(collector, collector.CurrentLikesCount + likes);
    }

    private void Store(LikesCollector collector, int likes)
    {
        Stored[collector.DevZoneId] = likes;
        collector.UpdateCurrentLikesCount(likes);
    }

    private static void Pay(int likes, SceneObject? flyStart, bool isByPlayer)
    {
        RewardManager.Pay(ETransactionName.LikesCollectorChange, CommonRewardType.Like, likes, flyStart);
        AnalyticsManager.OnLikeGet("festival_building_recommend", isByPlayer, likes);
        MessageSystem.Send(new DeedEvent(Deed.CollectLikes));
    }
}
