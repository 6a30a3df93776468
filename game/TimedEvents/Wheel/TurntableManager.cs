namespace Festival.Game.TimedEvents;

/// <summary>The Wheel of Snacks.</summary>
public sealed class TurntableManager() : LockedFeature(
    [
        nameof(GameRecord.HasTurntableSystemUnlock), nameof(GameRecord.runningTurntableTask), nameof(GameRecord.runningTurntableWheel),
        nameof(GameRecord.TurntableVersion)
    ])
{
    public void AddRaffleTickets(int addAmount, bool isSendMessage) => App.Instance.AccountManager.AddRaffleTickets(addAmount, isSendMessage);
}
