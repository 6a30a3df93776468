namespace Festival.Game.Shows;

// Which stages the main screen may point at.
public sealed partial class ShowScheduleManager
{
    /// <summary>A star plays where the player does not look. Of several, the least practised one is shown.</summary>
    public ((bool IsFound, int StageId) Stage, (int Id, int Level) Musician) CheckHideQualityBubbleState()
    {
        ((bool, int), (int Id, int Level)) found = ((false, -1), (-1, -1));
        foreach (var stage in App.Instance.StageManager.GetAllStageModels())
        {
            if (!_stageActionRunnersDic.TryGetValue(stage.Id, out var runner)
                || FindStar(runner.CurrentAction.MusicianIdList) is not { } star
                || found.Item2.Id >= 0 && found.Item2.Level <= star.Level
                || SimManager.Instance.MainCamera is not { } camera
                || camera.CheckPointInCamera(SimManager.Instance.DevZoneMap[stage.Id].Object.Position)
                || !runner.CheckBubbleTimeWindowState(SimLevelBubbleType.HideQualityBubble))
                continue;
            found = ((true, stage.Id), (star.Id, star.Level));
        }
        return found;
    }

    /// <summary>The first stage that stands there without anybody on it; 0 when there is none.</summary>
    public int GetGuildeDrawingBubbleNullStageID()
    {
        foreach (var stage in App.Instance.StageManager.GetAllStageModels())
            if (_stageActionRunnersDic.TryGetValue(stage.Id, out var runner) && runner.CheckMusicianListNull())
                return stage.Id;
        return 0;
    }

    private static MusicianModel? FindStar(List<int> musicians)
    {
        foreach (int id in musicians)
            if (App.Instance.MusicianManager.GetMusicianModel(id) is { QualityType: MusicianQualityType.S } star)
                return star;
        return null;
    }
}
