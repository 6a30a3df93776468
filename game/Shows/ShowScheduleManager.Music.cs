namespace Festival.Game.Shows;

// What is heard of the shows: the song of the stage, and a count-down before it.
public sealed partial class ShowScheduleManager
{
    /// <summary>The hour for which it has been heard.</summary>
    private double _countedDownHour = -1;

    /// <summary>A map has been entered: its music is that of the show which is on, if there is one.</summary>
    public void CheckShowScheduleStateResetBGM()
    {
        if (!TryPlayStageSong())
            AudioManager.PlayMainBGM();
    }

    private void PlayStageMusic()
    {
        // All shows begin at the same moment: the first stage chooses the song.
        if (_showStartList.Count > 0 || !AudioManager.IsPlayStagePerformRun)
            TryPlayStageSong();
    }

    private bool TryPlayStageSong()
    {
        foreach (var runner in _stageActionRunnersDic.Values)
            if (runner.HasShowPlaying)
            {
                AudioManager.PlayStageBGM(runner.CurrentAction.FirstMusician);
                return true;
            }
        return false;
    }

    /// <summary>Once for all stages.</summary>
    private void TryToPlayBeginSound()
    {
        foreach (var runner in _stageActionRunnersDic.Values)
        {
            double next = runner.NextAction.Day * StageModel.ShowsPerDay + runner.NextAction.ActionIndex;
            if (next == _countedDownHour || !runner.NextAction.CanPlayBeignSound())
                continue;
            _countedDownHour = next;
            if (AudioInSceneManager.IsMapHeard)
                AudioManager.PlaySound(AudioClipName.StageCountDown);
        }
    }
}
