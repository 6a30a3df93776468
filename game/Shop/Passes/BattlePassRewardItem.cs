namespace Festival.Game.Shop;

/// <summary>A reward on one of the ribbons.</summary>
public sealed class BattlePassRewardItem : Component
{
    private const float TipSeconds = 3;

    public Image imageIcon = null!;
    public Text textValue = null!;
    public Button btnConfirm = null!;
    public SceneObject glow = null!;
    public SceneObject lockMask = null!;
    public Sequence unlocking = null!;
    public SceneObject checkMark = null!;
    public AutoHideUI tip = null!;
    public Text textTip = null!;

    private BattlePassData _row = null!;
    private PassTrack _track;

    private static SimManager Sim => App.Instance.SimManager;

    public void Show(BattlePassData row, PassTrack track)
    {
        (_row, _track) = (row, track);
        var reward = row.RewardOf(track);
        imageIcon.Source = RewardManager.GetBattlePassRewardIconPath(reward.RewardType, reward.Value);
        textValue.Value = RewardManager.GetRewardStringFormatValue(reward.RewardType, reward.Value);
        bool isClaimed = Sim.IsBattlePassRewardClaimed(row.Level, track);
        glow.SetActive(Sim.CanClaimBattlePassReward(row.Level, track));
        unlocking.Reset();
        lockMask.SetActive(!isClaimed && (!Sim.IsBattlePassUnlocked(track) || Sim.BattlePassLevel < row.Level));
        checkMark.SetActive(isClaimed);
        tip.Object.SetActive(false);
    }

    /// <summary>Its ribbon has just been bought. What the player has not reached stays locked.</summary>
    public void PlayOpening()
    {
        if (lockMask.ActiveSelf)
            return;
        lockMask.SetActive(true);
        unlocking.Restart();
    }

    protected override void Awake() => btnConfirm.OnTap(OnClick);

    private void OnClick()
    {
        if (!Sim.IsBattlePassActive)
            BattlePassPage.TellWhenItOpens();
        else if (!Sim.IsBattlePassUnlocked(_track))
            BattlePassPage.Buy(_track);
        else if (Sim.CanClaimBattlePassReward(_row.Level, _track))
            Sim.ClaimBattlePassReward(_row.Level, _track, imageIcon.Object);
        else if (Sim.BattlePassLevel < _row.Level)
        {
            textTip.Value = UiUtility.GetText("SeasonPass_Reward_Level", _row.Level);
            tip.ShowWithTime(TipSeconds);
        }
    }
}
