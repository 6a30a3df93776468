namespace Festival.Game.MainScreen;

/// <summary>Where each kind of reward is counted, how it sounds, and what its arrival tells.</summary>
public static class FlyItemTargets
{
    /// <summary>The counters on the screen, the latest last.</summary>
    internal static List<FlyItemTarget> Shown => Session.Current.Get<Counters>().Shown;

    /// <returns>Null when nothing on the screen counts it.</returns>
    public static SceneObject? Find(FlyEffectsType type, string picture) => Shown.FindLast(target => target.Takes(type, picture))?.Place;

    /// <summary>A currency looks as it does among the rewards.</summary>
    public static string? PictureOf(FlyEffectsType type) => Currency.Of(type) is { } currency
        ? RewardManager.GetRewardIconPath(currency.Reward)
        : CurrencyGainEffectConfig.Instance.FlyEffectIcons.GetValueOrDefault(type).Address;

    public static AudioClipName? SoundOf(FlyEffectsType type) => type switch
    {
        FlyEffectsType.FewExp or FlyEffectsType.ModerateExp or FlyEffectsType.MassExp => AudioClipName.GetExp,
        FlyEffectsType.MusicianFragmentB or FlyEffectsType.MusicianFragmentA or FlyEffectsType.MusicianFragmentS => AudioClipName.GetExp,
        FlyEffectsType.Star => AudioClipName.SeasonPassStar,
        FlyEffectsType.ActivityDailyCurrency or FlyEffectsType.ActivityChallengeCurrency or FlyEffectsType.FavoritesCoin => AudioClipName.ActivityGetCurrency,
        _ => Currency.Of(type)?.Sound,
    };

    /// <summary>The amount has changed long ago; now its counter may show it.</summary>
    public static void Announce(FlyEffectsType type, long gain)
    {
        if (Currency.Of(type)?.Type is not { } currency)
            return;
        long amount = App.Instance.AccountManager.GetBalance(currency);
        MessageSystem.Send(new CurrencyChangedEvent(amount - gain, amount, currency));
    }

    private sealed class Counters
    {
        public readonly List<FlyItemTarget> Shown = [];
    }
}
