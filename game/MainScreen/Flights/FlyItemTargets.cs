namespace Festival.Game.MainScreen;

/// <summary>Where each kind of reward is counted, how it sounds, and what its arrival tells.</summary>
public static class FlyItemTargets
{
    /// <summary>The counters on the screen, the latest last.</summary>
    internal static List<FlyItemTarget> Shown => Session.Current.Get<Counters>().Shown;

    /// <returns>Null when nothing on the screen counts it.</returns>
    public static SceneObject? Find(FlyEffectsType type, string picture) => Shown.FindLast(target => target.Takes(type, picture))?.Place;

    public static AudioClipName? SoundOf(FlyEffectsType type) => type switch
    {
        FlyEffectsType.Cash => AudioClipName.GetCash,
        FlyEffectsType.Diamond => AudioClipName.GetDiamond,
        FlyEffectsType.FewExp or FlyEffectsType.ModerateExp or FlyEffectsType.MassExp => AudioClipName.GetExp,
        FlyEffectsType.MusicianFragmentB or FlyEffectsType.MusicianFragmentA or FlyEffectsType.MusicianFragmentS => AudioClipName.GetExp,
        FlyEffectsType.Gold or FlyEffectsType.Album or FlyEffectsType.Likes => AudioClipName.GetGold,
        FlyEffectsType.NormalDV or FlyEffectsType.AdvancedDV => AudioClipName.GetDV,
        FlyEffectsType.AdTicket => AudioClipName.GetAdTicket,
        FlyEffectsType.KeyB or FlyEffectsType.KeyA or FlyEffectsType.KeyS => AudioClipName.GetKey,
        FlyEffectsType.Star => AudioClipName.SeasonPassStar,
        FlyEffectsType.ActivityDailyCurrency or FlyEffectsType.ActivityChallengeCurrency or FlyEffectsType.ShowTicket => AudioClipName.ActivityGetCurrency,
        FlyEffectsType.RaffleTickets or FlyEffectsType.FavoritesCoin or FlyEffectsType.Tape => AudioClipName.ActivityGetCurrency,
        _ => null,
    };

    /// <summary>The amount has changed long ago; now its counter may show it.</summary>
    public static void Announce(FlyEffectsType type, long gain)
    {
        if (CurrencyOf(type) is not { } currency)
            return;
        long amount = App.Instance.AccountManager.GetBalance(currency);
        MessageSystem.Send(new CurrencyChangedEvent(amount - gain, amount, currency));
    }

    private static CurrencyType? CurrencyOf(FlyEffectsType type) => type switch
    {
        FlyEffectsType.Cash => CurrencyType.Cash,
        FlyEffectsType.Diamond => CurrencyType.Diamond,
        FlyEffectsType.Gold => CurrencyType.Gold,
        FlyEffectsType.Album => CurrencyType.Album,
        FlyEffectsType.Likes => CurrencyType.Like,
        FlyEffectsType.AdTicket => CurrencyType.AdTicket,
        FlyEffectsType.KeyB => CurrencyType.GachaKeyB,
        FlyEffectsType.KeyA => CurrencyType.GachaKeyA,
        FlyEffectsType.KeyS => CurrencyType.GachaKeyS,
        FlyEffectsType.NormalDV => CurrencyType.NormalDv,
        FlyEffectsType.AdvancedDV => CurrencyType.AdvancedDv,
        FlyEffectsType.ShowTicket => CurrencyType.ShowTicket,
        FlyEffectsType.Tape => CurrencyType.Tape,
        FlyEffectsType.RaffleTickets => CurrencyType.RaffleTickets,
        FlyEffectsType.Starlight => CurrencyType.Starlight,
        FlyEffectsType.HighStarlight => CurrencyType.HighStarlight,
        _ => null,
    };

    private sealed class Counters
    {
        public readonly List<FlyItemTarget> Shown = [];
    }
}
