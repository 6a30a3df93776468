namespace Festival.Game.Gacha;

/// <summary>How many draws are missing to the next present.</summary>
public sealed class GachaPhaseBar : Component
{
    public Text ProcessText = null!;
    public ProgressBar ProcessSliced = null!;
    public Button btnLadderGiftPhaseReward = null!;
    public SceneObject CanRewardLight = null!;
    public SceneObject HaveReward = null!;
    public SceneObject RewardDone = null!;
    public Image RewardIcon = null!;
    public Text RewardCount = null!;

    private GachaPoolModel _pool = null!;

    public void Show(GachaPoolModel pool)
    {
        _pool = pool;
        var (points, needed) = pool.GetProcee;
        var phase = pool.GetCurrentPhaseDataInfo;
        ProcessText.Value = FormatUtility.FormatProgress(phase == null ? needed : points, needed);
        ProcessSliced.Value = points / (float)needed;
        CanRewardLight.SetActive(pool.IsCanTaskReward);
        HaveReward.SetActive(phase != null);
        RewardDone.SetActive(phase == null);
        if (phase == null)
            return;
        RewardIcon.Source = RewardManager.GetRewardIconPath(phase.RewardType, phase.RewardValue);
        RewardCount.Value = RewardManager.GetRewardStringFormatValue(phase.RewardType, phase.RewardValue);
    }

    protected override void Awake() => btnLadderGiftPhaseReward.Clicked += OnRewardClick;

    private void OnRewardClick()
    {
        AudioManager.PlaySound(AudioClipName.ClickUI);
        if (_pool.GachaPhaseTakeReward(btnLadderGiftPhaseReward.Object))
            Show(_pool);
    }
}
