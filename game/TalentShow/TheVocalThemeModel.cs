namespace Festival.Game.TalentShow;

public enum ThemeState { Locked, Running }

/// <summary>A season as the pages show it.</summary>
public sealed class TheVocalThemeModel(TheVocalThemeInfo info)
{
    public TheVocalThemeInfo Info => info;
    public int Id => info.Id;
    public double DurationSeconds => info.Duration * TimeSpan.SecondsPerMinute;
    public ThemeState CurrentState => StageModelList.Count > 0 ? ThemeState.Running : ThemeState.Locked;

    /// <summary>Empty unless the season is on.</summary>
    public IReadOnlyList<TheVocalStageModel> StageModelList { get; private set; } = [];

    /// <summary>The stage that is played next. The last one can be played for ever.</summary>
    public TheVocalStageModel CurrentStageModel => StageModelList.FirstOrDefault(static stage => stage.CurrentState == StageState.Running) ?? StageModelList[^1];

    internal void Begin(TheVocalThemeRecord season)
    {
        var rows = TableManager.Tables.TbTheVocalStage.DataList.FindAll(row => row.BelongedThemeId == Id);
        StageModelList = rows.ConvertAll(row => new TheVocalStageModel(row, season, [.. rows.TakeWhile(other => other != row).Select(static other => other.Id)], isEndless: row == rows[^1]));
    }

    internal void End() => StageModelList = [];
}
