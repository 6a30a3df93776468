namespace Festival.Game.Progression;

/// <summary>Shows for a moment how the meter rises. The data are where the points come from.</summary>
public sealed class RankPointsPage : DataPage<RankPointsPage, SceneObject>
{
    /// <summary>A page that closes with the upgrade itself does not take the picture along.</summary>
    private const double LeastSeconds = 0.6;

    private const float FillSeconds = 1.2f, ShownSeconds = 2.5f, PulseSeconds = 0.2f, PulseScale = 1.2f;

    public RankPhasePanel PhasePanel = null!;
    public SceneObject EndPos = null!;

    private Tween? _fill, _pulse, _end;
    private double _openedAt;

    private static RankManager Ranks => App.Instance.RankManager;

    /// <summary>It is only a picture: the key is meant for what lies below.</summary>
    protected override bool OnMobileNativeBackEvent() => true;

    protected override void Awake() => this.Listen<PageCloseEvent>(OnPageClose);

    protected override void OnOpenBefore()
    {
        Stop();
        _openedAt = Time.RealTime;
        PhasePanel.Refresh();
        PhasePanel.CanRewardLight.SetActive(false);
        PhasePanel.ProcessSliced.Value = 0;
        _fill = Tween.Float(0, Math.Min(Ranks.GetProceePerfect(), 1), FillSeconds, fill => PhasePanel.ProcessSliced.Value = fill, unscaled: true).OnComplete(OnFilled);
        _end = Tween.Delay(ShownSeconds, Close, unscaled: true);
        App.Instance.FlyItemHelper.FlyItem(FlyEffectsType.RankPoints, Data, EndPos);
    }

    protected override void OnCloseBefore() => Stop();

    private void OnFilled()
    {
        if (!Ranks.IsCanTaskReward())
            return;
        AudioManager.PlaySound(AudioClipName.GameTurntable_ScoreNode);
        PhasePanel.CanRewardLight.SetActive(true);
        _pulse = Tween.Float(1, PulseScale, PulseSeconds, scale => PhasePanel.HaveReward.Scale = new(scale), unscaled: true).SetLoops(2, yoyo: true);
    }

    /// <summary>Whoever leaves the page on which the points were earned has seen enough.</summary>
    private void OnPageClose(PageCloseEvent e)
    {
        if (e.Page != this && !e.Page.HasTag(UIPageTag.MainPage) && Time.RealTime - _openedAt > LeastSeconds)
            Close();
    }

    private void Stop()
    {
        _fill?.Kill();
        _pulse?.Complete();
        _end?.Kill();
    }
}
