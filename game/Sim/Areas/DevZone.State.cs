namespace Festival.Game.Sim;

// Brings the scene and the totals in line with what the save says.
public sealed partial class DevZone
{
    /// <summary>The first area points at its first upgrade in the guide, not before.</summary>
    private const int FirstArea = 1001;

    private bool _initApply;
    private DevZoneState _applyState;
    private int _applyLevel;
    private bool _isWatchingPower;

    /// <summary>After all areas of the map know their states.</summary>
    internal void Init_After()
    {
        TotalMaxLevel_Cache = MaxLevel + FacilitieList.Sum(facility => facility.MaxLevel);
        ApplyState();
        if (IsUpgrading)
            _build = StartRoutine(Construction());
    }

    public void ApplyState()
    {
        var (state, level) = (State, Level);
        if (_initApply && (state, level) == (_applyState, _applyLevel))
            return;
        var (isFirst, oldState, oldLevel) = (!_initApply, _applyState, _applyLevel);
        (_initApply, _applyState, _applyLevel) = (true, state, level);

        if (state == DevZoneState.Built || (isFirst && state == DevZoneState.Upgrading))
        {
            OnUpdateTotalLevel(oldLevel, level);
            ApplyEffects();
        }
        _sequences?.Stop();
        ShowState(state);
        if (state == DevZoneState.Built || (isFirst && state == DevZoneState.Upgrading))
            ApplyCapacity(countsVisitors: Info.Type != DevZoneType.Waiting);
        // A site draws the power of what is being built.
        if (IsUpgrading)
            SetElectricityConsumption(ConsumptionOf(NextLevel) + ExtraConsumption);
        if (state == DevZoneState.Built)
            MergeMessageSystem<DevZoneDataChangeEvent>.Send(new(this));

        UpdateSequenceController();
        UpdateArtCanUpgrade();
        foreach (var facility in FacilitieList)
            facility.OnDevZoneApplyStateChange();
        MergeMessageSystem<DevZoneApplyStateChangeEvent>.Send(new(this, state, level, oldState, oldLevel));
    }

    public override void UpdateSequenceController()
    {
        if (!App.IsApplicationQuit)
            _sequences?.Play(SequenceTags, CinematicTagMatchRule.MatchAll);
    }

    private void ShowState(DevZoneState state)
    {
        if (!Enum.IsDefined(state))
            throw new ArgumentOutOfRangeException(nameof(state), state, $"Area {DevZoneId}");
        bool isPlot = state is DevZoneState.BeforeBuild_NotBuild or DevZoneState.BeforeBuild_CanBuild;
        bool isSite = state == DevZoneState.Construction || (state == DevZoneState.Upgrading && ArtUpgrading.Count == 0);
        GameUtility.SetActive(state != DevZoneState.NotActive, Gameplay);
        GameUtility.SetActive(state == DevZoneState.BeforeBuild_NotBuild, GameplayBeforeBuild, ZoneLockMark);
        GameUtility.SetActive(state == DevZoneState.BeforeBuild_CanBuild, GameplayCanBuild, ArtCanBuild);
        GameUtility.SetActive(state == DevZoneState.Construction, GameplayConstruction);
        GameUtility.SetActive(state is DevZoneState.Built or DevZoneState.Upgrading, GameplayBuilt);
        GameUtility.SetActive(isPlot, ArtBeforeBuild);
        GameUtility.SetActive(isSite, ArtConstruction);
        ArtBuilt.SetActive(Level, state == DevZoneState.Built);
        ArtUpgrading.SetActive(Level, state == DevZoneState.Upgrading);
    }

    private void UpdateArtCanUpgrade() =>
        ArtCanUpgrade.SetActive(Level, IsBuilt && CanUnlockNextLevel_Cache && (DevZoneId != FirstArea || TutorialManager.IsGuideCompleted(TutorialManager.FirstGuide)));

    private void WatchPower()
    {
        if (Info.Type != DevZoneType.Power || NoPowerMark == null)
            return;
        NoPowerMark.SetActive(false);
        _isWatchingPower = true;
        MessageSystem.Register<TotalPowerGenerationUpdateEvent>(OnPowerGenChange);
        MessageSystem.Register<TotalElectricityConsumptionUpdateEvent>(OnPowerUseChange);
    }

    private void StopWatchingPower()
    {
        if (!_isWatchingPower)
            return;
        _isWatchingPower = false;
        MessageSystem.UnRegister<TotalPowerGenerationUpdateEvent>(OnPowerGenChange);
        MessageSystem.UnRegister<TotalElectricityConsumptionUpdateEvent>(OnPowerUseChange);
    }

    private void OnPowerGenChange(TotalPowerGenerationUpdateEvent e) => OnPowerChange();
    private void OnPowerUseChange(TotalElectricityConsumptionUpdateEvent e) => OnPowerChange();

    private void OnPowerChange()
    {
        var map = SimManager.Instance;
        bool isLarge = map.TotalPowerGenerationCache >= map.TargetLevelConfig.PowerNotEnoughDisableThreshold;
        bool isShort = map.TargetLevelConfig.PowerNotEnoughThreshold * map.TotalPowerGenerationCache <= map.TotalElectricityConsumptionCache;
        NoPowerMark!.SetActive(!isLarge && isShort);
        if (isLarge)
            StopWatchingPower();
    }
}
