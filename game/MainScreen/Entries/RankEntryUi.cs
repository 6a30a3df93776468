namespace Festival.Game.MainScreen;

/// <summary>To the Hum Chart: the player's place, and a hint when a present waits after an upgrade.</summary>
public sealed class RankEntryUi : FunctionEntryUI
{
    private const float TipDelay = 1;

    public RankBadge Badge = null!;
    public SceneObject rewardDetail = null!;
    public Sequence tipsAnime = null!;

    private int _shownPlace = -1;
    private double _lastTip;

    protected override IFeature Feature => Ranks;
    protected override bool IsShownWhenLocked => false;

    private static RankManager Ranks => App.Instance.RankManager;

    public override void Init()
    {
        base.Init();
        tipsAnime.Completed += () => rewardDetail.SetActive(false);
    }

    public override void Refresh()
    {
        base.Refresh();
        int place = Ranks.GetPlayerNowRank;
        if (place == _shownPlace)
            return;
        _shownPlace = place;
        Badge.Show(place, place.ToString());
    }

    protected override void Awake() => this.Listen<DevZonePageCloseEvent>(OnUpgradePageClose);

    private void OnUpgradePageClose(DevZonePageCloseEvent e)
    {
        double now = AppTimeUtil.GetNow();
        if (!Ranks.IsCanTaskReward() || now <= _lastTip + RankSystemConfig.Instance.RewardPopTipsCd)
            return;
        _lastTip = now;
        Tween.Delay(TipDelay, ShowTip, unscaled: true);
    }

    private void ShowTip()
    {
        rewardDetail.SetActive(true);
        tipsAnime.Restart();
    }
}
