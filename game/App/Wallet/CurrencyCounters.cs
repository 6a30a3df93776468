namespace Festival.Game;

/// <summary>The counters of one page, each of which follows one of the player's balances.</summary>
public sealed class CurrencyCounters(params (CurrencyType Currency, RollingNumber Counter)[] counters)
{
    /// <summary>For a page that opens: what the player has already does not roll in.</summary>
    public void Show()
    {
        foreach (var (currency, counter) in counters)
            counter.SetTarget(App.Instance.AccountManager.GetBalance(currency));
    }

    public void Follow(CurrencyChangedEvent e)
    {
        foreach (var (currency, counter) in counters)
            if (currency == e.type)
                counter.SetTarget(e.newValue);
    }
}
