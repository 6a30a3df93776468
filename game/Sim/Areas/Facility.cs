namespace Festival.Game.Sim;

/// <summary>Something inside an area that visitors use or look at. It has no state but its level: it stands when its area does.</summary>
public sealed class Facility : Upgradable
{
    public int FacilityId;

    private FacilitySequenceController? _sequences;
    private Particles? _upgradeEffect;
    private bool _initApply;
    private bool _applyStateBuilt;
    private int _applyStateLevel;

    /// <summary>The area that lists it.</summary>
    public DevZone OwnerDevZone { get; internal set; } = null!;
    public FacilityInfo Info { get; private set; } = null!;
    public FacilityUpgradeInfo UpgradeInfo { get; private set; } = null!;
    public FacilityRecordState RecordState { get; private set; } = new();

    /// <summary>Only ever sold for diamonds: nobody is sent to buy it.</summary>
    public bool IsSpecial { get; private set; }

    public override int Level => RecordState.Level;
    public override int MaxLevel => UpgradeInfo.LevelData.Count;
    public override bool IsBuilt => OwnerDevZone.IsBuilt && Level > 0;

    /// <summary>The electricity that it uses as soon as its area stands.</summary>
    internal int DefaultConsumption => ConsumptionOf(ValuesOf(Info.DefaultLevel));

    public override List<DevZoneUiSelectedTargetPropertyType> SelectedTargetProperty_Types => Info.UiSelectedTargetPropertyList;
    public override string SelectedTarget_IconAddress => Info.IconPath;

    protected override DevZone Area => OwnerDevZone;
    protected override bool CountsCustomerEfficiency => GameUiConfig.Instance.FacilityTypeListForCustomerEfficiency.Contains(Info.Type);

    public FacilityLevelInfo? GetLevelInfo(int level) => level >= 1 && level <= MaxLevel ? UpgradeInfo.LevelData[level - 1] : null;
    public FacilityLevelInfo? GetCurrentLevelInfo() => GetLevelInfo(Level);
    public FacilityLevelInfo? GetNextLevelInfo() => GetLevelInfo(Level + 1);

    internal void SetUp()
    {
        Info = TableManager.Tables.TbFacility.Get(FacilityId);
        UpgradeInfo = Info.Id_Ref ?? throw new InvalidOperationException($"Facility {FacilityId} has no levels.");
        IsSpecial = UpgradeInfo.LevelData.TrueForAll(static level => level.UpgradeCost.Exists(static cost => cost is CostInfo_Diamond));
        StarDropProbability = TableManager.Tables.TbBattlePassStarDropConfig.DataList.FindLast(row => row.FacilityId == FacilityId)?.DropProbability ?? 0;
        _sequences = GetComponent<FacilitySequenceController>();
        _upgradeEffect = Object.FindFirstChildWithNameRecursive("UpgradeEffect")?.GetComponent<Particles>();
        CollectInteractionPoints(Object, includeInactive: true);
    }

    internal void Init(FacilityRecordState record)
    {
        RecordState = record;
        if (record.Level > MaxLevel)
            Log.Warning($"设施存档等级大于当前配置的最大等级！重置存档等级成配置的最大等级！存档等级={record.Level} 配置的最大等级={MaxLevel}");
        record.Level = Math.Min(Math.Max(record.Level, Info.DefaultLevel), MaxLevel);
        InteractionPointContext.Init(this);
    }

    /// <summary>Worth pointing at: the next level is open, and costs no diamonds.</summary>
    public bool CanImprove() => !IsSpecial && CanUnlockNextLevel();

    /// <summary>Raises the level at once. Building time is for areas.</summary>
    /// <returns>False when something is in the way; the lists then get what the first failing check has missed.</returns>
    public bool Upgrade(bool isCost = true, bool checkCondition = true, List<CostInfo>? outFailedList = null,
        List<UnlockConditionBase>? outConditionFailedList = null, List<(ConsumeInfo? Old, ConsumeInfo New)>? outConsumeFailedList = null)
    {
        if (GetNextLevelInfo() is not { } next || (isCost && !CheckUpgradeCost(outFailedList))
            || (checkCondition && !(CanUnlockNextLevel(outConditionFailedList) && CheckUpgradeConsume(outConsumeFailedList))))
            return false;
        using var save = new RecordTransaction(ETransactionName.FacilityUpgrade);
        SimManager.Instance.PayUpgrade(next.UpgradeCost, isCost);
        RecordState.Level++;
        ApplyState();
        _upgradeEffect?.Play();
        MessageSystem.Send(new FacilityUpgradeEvent(this));
        CanUnlockNextLevel();
        SimManager.Instance.RefreshDevZoneState(true);
        AnalyticsManager.OnAreaItemLeUp(false, OwnerDevZone.DevZoneId, FacilityId, Level);
        return true;
    }

    public void OnDevZoneApplyStateChange()
    {
        ApplyState();
        CanUnlockNextLevel();
    }

    public void ApplyState()
    {
        var (isBuilt, level) = (IsBuilt, Level);
        if (_initApply && (isBuilt, level) == (_applyStateBuilt, _applyStateLevel))
            return;
        var (isFirst, oldIsBuilt, oldLevel) = (!_initApply, _applyStateBuilt, _applyStateLevel);
        (_initApply, _applyStateBuilt, _applyStateLevel) = (true, isBuilt, level);

        OwnerDevZone.OnUpdateTotalLevel(oldLevel, level);
        // While its area is being upgraded it takes no visitors, but goes on giving and using.
        bool counts = isBuilt || (isFirst && OwnerDevZone.State == DevZoneState.Upgrading);
        if (counts)
            ApplyEffects();
        GameplayBuilt?.SetActive(isBuilt);
        ArtBuilt.SetActive(level, isBuilt || level < 1);
        if (counts)
            ApplyCapacity();
        UpdateSequenceController();
        MergeMessageSystem<FacilityApplyStateChangeEvent>.Send(new(this, isBuilt, level, oldIsBuilt, oldLevel));
    }

    /// <summary>While there is a show, it plays what stands on its stage.</summary>
    public override void UpdateSequenceController()
    {
        if (!OwnerDevZone.IsOnShow && !App.IsApplicationQuit)
            _sequences?.Play(SequenceTags, CinematicTagMatchRule.MatchAll);
    }

    public override void SelectedTarget_HighlightModel(List<SceneObject> models)
    {
        if (IsBuilt)
            AddVisible(models, ArtBuilt);
        else if (ArtBuilt.Count > 0)
            models.Add(ArtBuilt[0].Art);
    }

    protected override LevelValues? ValuesOf(int level) =>
        GetLevelInfo(level) is { } info ? new(info.UpgradeCost, info.UnlockConditions, info.ConsumeList, info.BuffList) : null;

    protected override void OnCanUnlockChanged() => MessageSystem.Send(new FacilityCanUnlockStateChangeEvent(this, CanUnlockNextLevel_Cache));
}
