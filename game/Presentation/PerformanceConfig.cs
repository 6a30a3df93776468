namespace Festival.Game.Presentation;

public sealed class PerformanceConfig : GameConfig<PerformanceConfig>
{
    /// <summary>From the plainest to the finest.</summary>
    public List<QualityLevel> QualityLevels =
    [
        new() { Name = "Low", HasSoftShadows = false, LightDetail = 2048, PlainestLod = 2 },
        new() { Name = "Medium" },
        new() { Name = "High", Supersampling = 2 },
    ];

    /// <summary>Of a new game, with and without a graphics card.</summary>
    public int DefaultQualityLevel = 1;
    public int DefaultSoftwareQualityLevel = 0;

    public List<int> TargetFPSList = [40, 50, 60];

    /// <summary>Each of these heights of the map camera that is reached makes visitors a little plainer.</summary>
    public List<float> SwitchLodFromCameraSize = [12, 18];
}

public sealed class QualityLevel
{
    public string Name = "";

    /// <summary>How many pixels are drawn for each one of the screen, along a side.</summary>
    public int Supersampling = 1;

    public bool HasSoftShadows = true;

    /// <summary>Pixels along a side of the map's shadows.</summary>
    public int LightDetail = 4096;

    /// <summary>Visitors are never plainer than this, however far away the camera is.</summary>
    public int PlainestLod = 1;
}
