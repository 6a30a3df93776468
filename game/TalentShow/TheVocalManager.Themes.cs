namespace Festival.Game.TalentShow;

// The seasons: one after the other, each from the midnight of its first day on.
public sealed partial class TheVocalManager
{
    /// <summary>Another season is on.</summary>
    public readonly record struct TheVocalThemeLifeCycleStartEvent(int ThemeId);

    private readonly List<TheVocalThemeModel> _themeModels = [];
    private TheVocalThemeRecord? _season;

    public IReadOnlyList<TheVocalThemeModel> GetAllThemeModel => _themeModels;

    public TheVocalThemeModel RunningThemeModel
    {
        get
        {
            foreach (var theme in _themeModels)
                if (theme.Id == _season?.ThemeId)
                    return theme;
            throw new InvalidOperationException($"The season {_season?.ThemeId} is on, which the tables do not have.");
        }
    }

    /// <summary>Seconds; 0 while a season that is over waits for the player to leave its theatre.</summary>
    public double CurrentThemeRemainTime => Math.Max(0, _season!.ThemeStartTimestamp + RunningThemeModel.DurationSeconds - AppTimeUtil.GetNow());

    private void BuildUpThemeData()
    {
        _themeModels.Clear();
        _themeModels.AddRange(Tables.TbTheVocalTheme.DataList.Select(static row => new TheVocalThemeModel(row)));
        if (_season != null && !IsSeasonOver())
            RunningThemeModel.Begin(_season);
        else
            StartNextTheme();
    }

    private void UpdateThemePart()
    {
        if (!IsMiniGameRunning && IsSeasonOver())
            StartNextTheme();
    }

    private bool IsSeasonOver() => SavedMoment.Since(ref _season!.ThemeStartTimestamp) > RunningThemeModel.DurationSeconds;

    /// <summary>However long nobody looked, the next season begins today.</summary>
    private void StartNextTheme()
    {
        int next = (_themeModels.FindIndex(theme => theme.Id == _season?.ThemeId) + 1) % _themeModels.Count;
        using (new RecordTransaction(ETransactionName.TheVocalThemeChange))
        {
            if (_season != null)
            {
                EndTHeVocalRank();
                RunningThemeModel.End();
            }
            _season = new() { ThemeId = _themeModels[next].Id, ThemeStartTimestamp = AppTimeUtil.GetTodayStartTimeStamp() };
            _themeModels[next].Begin(_season);
        }
        MessageSystem.Send(new TheVocalThemeLifeCycleStartEvent(_season.ThemeId));
    }
}
