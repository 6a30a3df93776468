namespace Festival.Game.DataTables;

/// <summary>A stage of a talent-show season.</summary>
public sealed class TheVocalStageInfo : TableBean
{
    public int Id;
    [KeyOf<TheVocalThemeInfo>] public int BelongedThemeId;
    /// <summary>Target score = fame of the player's five best × this × 60.</summary>
    public int MulitNum;
    [TextId] public string NameIdt = "";
    public int RecommendFame;
    public int CostShowTicket;
    public List<TheVocalStageTargetInfo> StageTargetList = [];
}

/// <summary>A milestone on the way to a stage's target score.</summary>
public sealed class TheVocalStageTargetInfo : TableBean
{
    /// <summary>Percent of the target score.</summary>
    public int TargetScore;
    public RewardInfo Reward = null!;
}
