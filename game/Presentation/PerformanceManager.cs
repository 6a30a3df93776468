namespace Festival.Game.Presentation;

/// <summary>The quality and frame rate that the player has chosen, and how closely the map needs to be drawn.</summary>
public static class PerformanceManager
{
    private const string QualityKey = "PerformanceManager.QualityLevel", FrameRateKey = "PerformanceManager.TargetFPSIndex";

    public static IReadOnlyList<string> QualityLevels => [.. Config.QualityLevels.Select(static level => level.Name)];

    public static int CurrQualityLevelIndex => State.Quality;

    /// <summary>0 for the visitors as they are, higher ones the farther away the camera is.</summary>
    public static int CurrentLodLevel => State.Lod;

    private static PerformanceConfig Config => PerformanceConfig.Instance;
    private static Levels State => Session.Current.Get<Levels>();
    private static IBackend Machine => Session.Current.Options.Backend;

    public static void Init()
    {
        int usual = Machine.IsSoftware ? Config.DefaultSoftwareQualityLevel : Config.DefaultQualityLevel;
        Apply(Math.Clamp(GameSettingsPrefs.GetInt(QualityKey, usual), 0, Config.QualityLevels.Count - 1));
        int last = Config.TargetFPSList.Count - 1;
        AimAt(Config.TargetFPSList[Math.Clamp(GameSettingsPrefs.GetInt(FrameRateKey, last), 0, last)]);
    }

    public static void SetQualityLevel(int index)
    {
        if (index == State.Quality)
            return;
        Apply(index);
        GameSettingsPrefs.SetInt(QualityKey, index);
    }

    public static void SetTargetFPS(int index)
    {
        AimAt(Config.TargetFPSList[index]);
        GameSettingsPrefs.SetInt(FrameRateKey, index);
    }

    /// <summary>Every frame while a map is open.</summary>
    public static void Update()
    {
        var camera = App.Instance.MainCamera;
        State.Lod = Math.Min(LodOf(camera.Leader?.Size ?? camera.Size), Config.QualityLevels[State.Quality].PlainestLod);
        CharacterGlobalLod.SetLodLevel(State.Lod);
    }

    // A host that waits for nobody, such as a test, goes on doing so.
    private static void AimAt(int framesPerSecond)
    {
        if (Machine.TargetFrameRate > 0)
            Machine.TargetFrameRate = framesPerSecond;
    }

    private static int LodOf(float cameraSize)
    {
        int level = 0;
        while (level < Config.SwitchLodFromCameraSize.Count && cameraSize >= Config.SwitchLodFromCameraSize[level])
            level++;
        return level;
    }

    private static void Apply(int index)
    {
        var level = Config.QualityLevels[index];
        State.Quality = index;
        Machine.Supersampling = level.Supersampling;
        Session.Current.Graphics.HasSoftShadows = level.HasSoftShadows;
        Session.Current.Graphics.LightDetail = level.LightDetail;
    }

    private sealed class Levels
    {
        public int Quality, Lod;
    }
}
