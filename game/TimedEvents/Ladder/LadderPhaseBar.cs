namespace Festival.Game.TimedEvents;

/// <summary>Pip's thank-you for the points that presents brought.</summary>
public sealed class LadderPhaseBar : PhaseBar
{
    public SceneObject RedPoint = null!;
    public Button btnLadderGiftPhaseReward = null!;

    private static LadderGiftManager Ladder => App.Instance.LadderGiftManager;

    public void Refresh()
    {
        var (reached, needed) = Ladder.Progress;
        var phase = Ladder.NextPhase;
        Show(FormatUtility.FormatProgress(reached, needed), (float)reached / needed, Ladder.CanTakePhase, phase == null ? null : (phase.RewardType, phase.RewardValue));
        RedPoint.SetActive(Ladder.CanTakePhase);
    }

    protected override void Awake() => btnLadderGiftPhaseReward.OnTap(OnRewardClick);

    private void OnRewardClick()
    {
        if (!Ladder.TakePhase(RewardIcon.Object) && Ladder.NextPhase != null)
            GameMessageManager.ShowRefusal("Offer_NotYet");
    }
}
