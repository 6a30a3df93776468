namespace Festival.Game.Progression;

/// <summary>The Ministry's meter: points on the way to the day's next present.</summary>
public sealed class RankPhasePanel : PhaseBar
{
    private static RankManager Ranks => App.Instance.RankManager;

    public void Refresh()
    {
        var phase = Ranks.GetCurrentPhaseDataInfo();
        Show(Ranks.GetProceeDisplayString(), Ranks.GetProceePerfect(), Ranks.IsCanTaskReward(), phase == null ? null : (phase.RewardType, phase.RewardValue));
    }
}
