using System.Text.Json.Serialization;

namespace Festival.Game.Sim;

/// <summary>How festival maps, their visitors and their vehicles run.</summary>
public sealed class SimConfig : GameConfig<SimConfig>
{
    public int changeNameCostNum = 200;
    public int freeChangeNameNum = 1;

    /// <summary>What every stage shows while the first guide runs.</summary>
    public string TutorialTimelinePath = "showFolk";

    public int firstLevelId = 1;
    public string SimLevelAssetPrefix = "Scene_";
    public string SimRuntimeLevelPrefix = "SimLevel_";
    public string SimArtLevelPrefix = "SimArtLevel_";
    public List<Vector3> CameraFocusBoxSizeList = [Vector3.One];

    public int CrowdMaxCount = 1000;

    /// <summary>Sim minutes in which every source of visitors brings its whole number once.</summary>
    public int CrowdSpawnCycleTime = 60;
    public Range<float> CrowdSpawnerEffect_VehicleIntervalRange = new(0.3f, 1);
    public float CrowdSpawnerEffect_CarSpeed = 5;
    public float CrowdSpawnerEffect_CarSafeDistance = 2;
    public float CrowdSpawnerEffect_CarAccelerateTime = 1;
    public float CrowdSpawnerEffect_CarBrakeTime = 0.5f;
    public Range<float> CrowdSpawnerEffect_CarStayTimeRange = new(5, 15);
    public List<VehicleConfig> CrowdSpawnerEffect_CarConfigList = [];
    public List<VehicleConfig> CrowdSpawnerEffect_BusConfigList = [];
    public List<ActorAnim> ActorAnimList = [];
    public List<ActorAnimGroup> ActorAnimGroupList = [];
    public string CrowdActorMoveAnimGroup = "walk";

    /// <summary>Also for places that name no group of their own.</summary>
    public string CrowdActorMoveEndAnimGroup = "idle";
    public SimStageSystemConfig SimStageSystemConfig = new();
    public DVOfflineEarningConfig DVOfflineEarningConfigs = new();
    public LikesCollectSystemConfig LikesCollectSystemConfig = new();

    private bool _isInit;

    /// <summary>Whole interaction times that a tap on a visitor's bubble saves.</summary>
    public float InteractionClickAccelerateTime = 1;

    // Minutes. A shorter absence pays nothing, a longer one no more.
    public int OfflineEarningsTriggerTime = 5;
    public int OfflineEarningsBaseMaxTime = 120;

    /// <summary>A young festival soon needs its owner: these minutes are paid at first, and more with each of his levels until it is the full time.</summary>
    public int OfflineEarningsFirstMaxTime = 120;
    public float OfflineEarningsMaxTimePerLevel;
    public int OfflineEarningsMaxTime = 2880;
    public float OfflineEarningsParamB1 = 1;
    public Range<float> OfflineEarningsParamC1 = new(0.8f, 1.2f);
    public float OfflineEarningsAdIncomeMultiplier = 2;
    public float OfflineEarningsDiamondIncomeMultiplier = 3;

    public List<SimLevelConfig> SimLevelConfigs = [];

    [JsonIgnore] public IEnumerable<SimLevelConfig> SimLevelConfigList => SimLevelConfigs.OrderBy(map => map.Id);

    /// <summary>Real seconds of the same on the open map.</summary>
    [JsonIgnore] public double CrowdSpawnCycleTime_RealTime => SimManager.Instance.SimTimeToRealTime(CrowdSpawnCycleTime * 60);

    [JsonIgnore] public ActorAnimGroup? MoveAnimGroup => field ??= FindActorAnimGroup(CrowdActorMoveAnimGroup);
    [JsonIgnore] public ActorAnimGroup? MoveEndAnimGroup => field ??= FindActorAnimGroup(CrowdActorMoveEndAnimGroup);

    public static ActorAnimGroup? FindActorAnimGroup(string animGroupName)
    {
        var config = Instance;
        if (!config._isInit)
        {
            config._isInit = true;
            foreach (var group in config.ActorAnimGroupList)
                group.Init(config.ActorAnimList);
        }
        foreach (var group in config.ActorAnimGroupList)
            if (group.Name == animGroupName)
                return group;
        return null;
    }

    public static SimLevelConfig? GetLevelConfig(int levelId) => Instance.SimLevelConfigs.Find(map => map.Id == levelId);

    public string SimRuntimeLevelPath(int levelId) => $"{SimLevelAssetPrefix}{SimRuntimeLevelPrefix}{levelId}";
    public string SimArtLevelPath(int levelId) => $"{SimLevelAssetPrefix}{SimArtLevelPrefix}{levelId}";
}

/// <summary>What is tuned for one map.</summary>
public sealed class SimLevelConfig
{
    public int Id;

    /// <summary>The map's score before anything has been built.</summary>
    public int DefaultPlayerLevel;

    /// <summary>The time of day at the first visit, in minutes after midnight.</summary>
    public int InitSimTime;

    /// <summary>Real seconds of a sim hour.</summary>
    public double SimTimeSpeed = 60;

    /// <summary>The minute of every sim hour at which tips are paid.</summary>
    public int TipSettlementTime;
    public int InitialCash = 5000;
    public int NormalDvMaxStorageBase = 300;
    public int AdvancedDvMaxStorageBase = 300;

    /// <summary>Power plants warn when this share of their power is used.</summary>
    public float PowerNotEnoughThreshold = 0.9f;

    /// <summary>From this much power on they never warn again.</summary>
    public int PowerNotEnoughDisableThreshold;
}
