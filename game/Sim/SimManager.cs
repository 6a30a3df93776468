using System.Collections;

namespace Festival.Game.Sim;

/// <summary>The open festival map: its clock, money, areas and visitors. One file for each of its topics.</summary>
public sealed partial class SimManager : IRecorderHandler
{
    /// <summary>Everything that stands on a map is on this layer, and the main camera sees no other.</summary>
    public const int Layer = 0;
    public const uint CullingMask = 1u << Layer;

    private readonly ConstructionSound _constructionSound = new();
    private bool _isInit;

    public static SimManager Instance => App.Instance.SimManager;

    public SimState State { get; private set; }
    public int TargetLevelId { get; private set; } = 1;
    public SimLevelConfig TargetLevelConfig { get; private set; } = new();
    public SimLevelRecordState TargetLevelRecordState { get; private set; } = new();

    /// <summary>Every map that has been visited, by its id.</summary>
    public Dictionary<int, SimLevelRecordState> LevelRecordStates { get; } = [];

    /// <summary>A map runs. In between two maps nothing is stepped and nothing saved.</summary>
    public bool IsLevelValid() => State is SimState.Running or SimState.Background or SimState.Pause;

    public IEnumerator Init()
    {
        RebuildSimContrastTable();
        InitSimLevelScorePart();
        if (SimConfig.GetLevelConfig(TargetLevelId) == null)
        {
            Log.Warning($"The save was made on map {TargetLevelId}, which is gone.");
            TargetLevelId = SimConfig.Instance.firstLevelId;
        }
        yield return EntryLevel(TargetLevelId);

        Init_CrowdFlow();
        Init_DevZoneAndFacility();
        GameConsole.AddDebug("模拟经营", new SimDebugPanel(this).Draw);
        Init_Account();
        _isInit = true;
    }

    /// <param name="isFirstFrameAppBack">The window has just been restored.</param>
    public void Update(bool isFirstFrameAppBack)
    {
        if (!IsLevelValid())
            return;
        Update_Time(isFirstFrameAppBack);
        Update_CrowdSpawner();
        Update_CrowdFlow();
        Tick_DataStatistics();
        Tick_OfflineEarnings();
        if (_scoreTicker.Step(Time.Delta))
            Update_Score();
        _constructionSound.Update(DevZoneList);
        PerformanceManager.Update();
        ModelHighlightPreview.Update();
        if (IsBattlePassActive)
            CheckBattlePassOpenState();
    }

    /// <summary>Tells the pages that the player has grown by a level of something.</summary>
    public void ShowGrowthEffect(int oldLevel, int newLevel) => MessageSystem.Send(new UpdatePageLvlChangeEvent(oldLevel, newLevel));
}
