namespace Festival.Game.Sim;

/// <summary>How festival maps run.</summary>
public sealed class SimConfig : GameConfig<SimConfig>
{
    public List<SimLevelConfig> SimLevelConfigs = [];
}

/// <summary>What is tuned for one map.</summary>
public sealed class SimLevelConfig
{
    public int Id;
}
