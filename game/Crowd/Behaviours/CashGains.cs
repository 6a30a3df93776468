namespace Festival.Game.Crowd;

/// <summary>The coins that fly where somebody pays. Each burst is used again when it is over.</summary>
internal sealed class CashGains
{
    private const float PurseHeight = 1.1f;

    private readonly Stack<Particles> _free = [];

    public static void Show(Vector3 place) => Session.Current.Get<CashGains>().Burst(place + new Vector3(0, PurseHeight, 0));

    private void Burst(Vector3 place)
    {
        if (!_free.TryPop(out var coins) && (coins = Make()) == null)
            return;
        coins.Object.Position = place;
        coins.Object.SetActive(true);
        coins.Play();
    }

    private Particles? Make()
    {
        var burst = EffectManager.GetEffect(EffectsType.CustomCashGain)?.Create(App.Instance.Object);
        if (burst?.GetComponentInChildren<Particles>(includeInactive: true) is not { } coins)
            return null;
        coins.Object.Layer = SimManager.Layer;
        coins.Finished += () =>
        {
            coins.Object.SetActive(false);
            _free.Push(coins);
        };
        return coins;
    }
}
