namespace Festival.Game.Sim;

/// <summary>An area of the map that can be built and upgraded. Stages are areas too.</summary>
public sealed partial class DevZone : Upgradable
{
    public int DevZoneId;

    /// <summary>Holds its looks, its places for visitors and its effects.</summary>
    public SceneObject DevZoneTransform = null!;

    /// <summary>Where a stage says that nobody plays on it.</summary>
    public SceneObject? NullMusicianStateBubbleSpawnTarget;

    public SceneObject? Gameplay;
    public SceneObject? GameplayBeforeBuild;
    public SceneObject? GameplayCanBuild;
    public SceneObject? GameplayConstruction;
    public SceneObject? ArtBeforeBuild;
    public SceneObject? ArtCanBuild;
    public SceneObject? ArtConstruction;
    public List<DevZoneLevelArt> ArtCanUpgrade = [];
    public List<DevZoneLevelArt> ArtUpgrading = [];
    public SceneObject? ZoneLockMark;

    /// <summary>Over a power plant while power runs short.</summary>
    public SceneObject? NoPowerMark;

    /// <summary>A stage whose guests leave by a way of their own.</summary>
    public bool OverrideStageExitRoute;
    public string StageExitRouteGroupId = "";

    private ZoneSequence? _sequences;
    private Particles? _constructionEffect;
    private Particles? _constructionCompleteEffect;
    private Particles? _upgradeEffect;
    private Particles? _maxLevelEffect;

    /// <summary>Of a stage: somebody plays on it.</summary>
    public bool IsOnShow => _sequences is { IsOnShow: true };

    public DevZoneInfo Info { get; private set; } = null!;
    public DevZoneUpgradeInfo UpgradeInfo { get; private set; } = null!;
    public DevZoneRecordState RecordState { get; private set; } = new();

    /// <summary>What stands in it, in the table's order.</summary>
    public List<Facility> FacilitieList { get; } = [];
    public Dictionary<int, Facility> FacilityMap { get; } = [];

    // Its neighbours on the pages; none when it is alone.
    public DevZone? SwitchUi_Left { get; internal set; }
    public DevZone? SwitchUi_Right { get; internal set; }

    public DevZoneState State => RecordState.State;
    public override int Level => RecordState.Level;
    public override int MaxLevel => UpgradeInfo.LevelData.Count;

    /// <summary>It stands and is open.</summary>
    public override bool IsBuilt => State == DevZoneState.Built;

    /// <summary>It is there, be it open or closed while its next level is built: its level and all that hangs on it count on.</summary>
    public bool IsStanding => State is DevZoneState.Built or DevZoneState.Upgrading;
    public bool IsUpgrading => RecordState.IsUpgrading;

    /// <summary>All areas that it depends on stand. Those of other maps do not matter.</summary>
    public bool CanActive => AwaitedArea == null;

    /// <summary>What comes right before this one. It may wait for another itself.</summary>
    public DevZone? AwaitedArea =>
        Info.ActiveDependent.Select(static id => SimManager.Instance.DevZoneMap.GetValueOrDefault(id)).FirstOrDefault(static area => area is { IsStanding: false });

    protected override DevZone Area => this;

    /// <summary>What it brings along when it is built.</summary>
    protected override int ExtraConsumption => Level > 0 ? 0 : FacilitieList.Sum(facility => facility.DefaultConsumption);

    protected override bool CountsCustomerEfficiency => GameUiConfig.Instance.DevZoneTypeListForCustomerEfficiency.Contains(Info.Type);

    public DevZoneLevelInfo? GetLevelInfo(int level) => level >= 1 && level <= MaxLevel ? UpgradeInfo.LevelData[level - 1] : null;
    public DevZoneLevelInfo? GetCurrentLevelInfo() => GetLevelInfo(Level);
    public DevZoneLevelInfo? GetNextLevelInfo() => GetLevelInfo(Level + 1);

    /// <summary>The lowest of what the player can improve in it. Whatever lacks power comes after all others.</summary>
    public Facility? NextToImprove() =>
        FacilitieList.Where(static facility => facility.CanImprove()).MinBy(static facility => (!facility.CheckUpgradeConsume(), facility.Level));

    public override int GetMaxCrowdCount() => Info.Type == DevZoneType.Waiting ? SimManager.Instance.MaxStandCountCache : base.GetMaxCrowdCount();

    /// <summary>Finds out what it is and what belongs to it, while the whole scene is still switched on.</summary>
    internal void SetUp()
    {
        Info = TableManager.Tables.TbDevZone.Get(DevZoneId);
        UpgradeInfo = Info.Id_Ref ?? throw new InvalidOperationException($"Area {DevZoneId} has no levels.");
        _constructionEffect = FindEffect("ConstructionEffect");
        _constructionCompleteEffect = FindEffect("ConstructionCompleteEffect");
        _upgradeEffect = FindEffect("UpgradeEffect");
        _maxLevelEffect = FindEffect("MaxLevelEffect");
        CollectInteractionPoints(DevZoneTransform, includeInactive: false);
        foreach (var facility in FacilitieList)
        {
            FacilityMap.Add(facility.FacilityId, facility);
            facility.OwnerDevZone = this;
        }
        StarDropProbability = TableManager.Tables.TbBattlePassStarDropConfig.DataList.FindLast(row => row.DevZoneId == DevZoneId)?.DropProbability ?? 0;
    }

    internal void Init(DevZoneRecordState record)
    {
        RecordState = record;
        InteractionPointContext.Init(this);
        _sequences = GetComponent<ZoneSequence>();
        WatchPower();
    }

    protected override void OnDestroy() => StopWatchingPower();

    protected override LevelValues? ValuesOf(int level) =>
        GetLevelInfo(level) is { } info ? new(info.UpgradeCost, info.UnlockConditions, info.ConsumeList, info.BuffList) : null;

    protected override void OnCanUnlockChanged()
    {
        UpdateArtCanUpgrade();
        MessageSystem.Send(new DevZoneCanUnlockStateChangeEvent(this, CanUnlockNextLevel_Cache));
    }

    private Particles? FindEffect(string name) => DevZoneTransform.FindFirstChildWithNameRecursive(name)?.GetComponent<Particles>();
}
