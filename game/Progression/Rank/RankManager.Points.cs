namespace Festival.Game.Progression;

// What brings the player forward.
public sealed partial class RankManager
{
    /// <summary>How often each kind of box was opened. It brings no points.</summary>
    private readonly Dictionary<int, int> _openBoxes = [];

    /// <summary>An upgrade brings points, which fly from the button that was tapped.</summary>
    public void OnDevZoneUpgrade(Button upgradeButton, Facility facility) => Earn(Config.RankLvMapPoints.GetValueOrDefault(facility.Level), upgradeButton);
    public void OnLevelUpMusician(Button upgradeButton) => Earn(Config.SignerLvUp, upgradeButton);
    public void OnRankUpMusician(Button upgradeButton) => Earn(Config.SignerRankUp, upgradeButton);

    public void AddPlayerRankScore(long addScore) =>
        ChangeScore(ETransactionName.RankPlayerScoreAdd, PlayerRankScore + addScore * (App.Instance.BuffManager.IsDoubleRankPoints ? 2 : 1));

    /// <summary>Somebody has bought it: all points of the day count twice.</summary>
    public void DoubleRankPoint() => ChangeScore(ETransactionName.TheVocalPlayerScoreAdd, 2 * PlayerRankScore);

    public void AddPlayerRankOpenBoxScore(int boxType)
    {
        if (!IsMeetUnlockCondition)
            return;
        using var save = new RecordTransaction(ETransactionName.PlayerShopOpenBoxRankScoreEvent);
        _openBoxes[boxType] = _openBoxes.GetValueOrDefault(boxType) + 1;
    }

    private void OnPurchased(OnPurchaseSuccessEvent e)
    {
        if (e.iapId == IAPId.ContestManager)
            DoubleRankPoint();
    }

    private void Earn(int points, Button button)
    {
        if (!IsBaseFunctionValid)
            return;
        if (points > 0)
            AddPlayerRankScore(points);
        RankPointsPage.Open(button.Object, needAnim: false);
    }

    private void ChangeScore(ETransactionName reason, long score)
    {
        if (!IsBaseFunctionValid)
            return;
        long before = PlayerRankScore;
        using (new RecordTransaction(reason))
        {
            _runningRank.PlayerRankScore = Math.Min(score, int.MaxValue);
            UpdateRankChange();
        }
        MessageSystem.Send(new PlayerScoreAddEvent(before, PlayerRankScore));
    }
}
