namespace Festival.Game.Gacha;

/// <summary>How many draws are missing to the next present.</summary>
public sealed class GachaPhaseBar : PhaseBar
{
    public Button btnLadderGiftPhaseReward = null!;

    private GachaPoolModel _pool = null!;

    public void Show(GachaPoolModel pool)
    {
        var (points, needed) = pool.GetProcee;
        // Another hat is another bar: it does not fill up to this one.
        if (_pool != pool)
            ProcessSliced.Value = points / (float)needed;
        _pool = pool;
        var phase = pool.GetCurrentPhaseDataInfo;
        Show(FormatUtility.FormatProgress(phase == null ? needed : points, needed), points / (float)needed, pool.IsCanTaskReward,
            phase == null ? null : (phase.RewardType, phase.RewardValue));
    }

    protected override void Awake() => btnLadderGiftPhaseReward.OnTap(OnRewardClick);

    private void OnRewardClick()
    {
        if (_pool.GachaPhaseTakeReward(btnLadderGiftPhaseReward.Object))
            Show(_pool);
    }
}
