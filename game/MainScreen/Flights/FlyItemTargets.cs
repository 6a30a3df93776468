namespace Festival.Game.MainScreen;

/// <summary>Where each kind of reward is counted, how it sounds, and what its arrival tells.</summary>
internal static class FlyItemTargets
{
    /// <returns>Null when nothing on the screen counts it.</returns>
    public static SceneObject? Find(FlyEffectsType type)
    {
        var pages = App.Instance.UIManager;
        var (main, shop) = (pages.GetPage(UIPageId.MainPage) as MainPage, ShopPageTopInfo.Current);
        if (pages.GetPage(UIPageId.TopInfoPage) is TopInfoPage bar)
            return type switch
            {
                FlyEffectsType.Cash => bar.CashTrans,
                FlyEffectsType.Diamond => bar.DiamondTrans,
                FlyEffectsType.Gold => bar.GoldTrans,
                FlyEffectsType.Album => bar.AlbumTrans,
                FlyEffectsType.FewExp or FlyEffectsType.ModerateExp or FlyEffectsType.MassExp => bar.ExpTrans,
                FlyEffectsType.NormalDV or FlyEffectsType.AdvancedDV => main?.DVTrans,
                FlyEffectsType.Star => main?.StarTrans,
                FlyEffectsType.Likes => main?.LikesTrans,
                FlyEffectsType.AdTicket => shop?.AdTicketTrans,
                _ => null,
            };
        return type switch
        {
            FlyEffectsType.Cash => shop?.CashTrans,
            FlyEffectsType.Diamond => shop?.DiamondTrans,
            FlyEffectsType.Gold => shop?.GoldTrans,
            FlyEffectsType.AdTicket => shop?.AdTicketTrans,
            _ => null,
        };
    }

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
        FlyEffectsType.Star => AudioClipName.SeasonPassStarHit,
        FlyEffectsType.ActivityDailyCurrency or FlyEffectsType.ActivityChallengeCurrency or FlyEffectsType.ShowTicket => AudioClipName.ActivityGetCurrency,
        FlyEffectsType.RaffleTickets or FlyEffectsType.FavoritesCoin or FlyEffectsType.Tape => AudioClipName.ActivityGetCurrency,
        _ => null,
    };

    /// <summary>The amount has changed long ago; now its counter may show it.</summary>
    public static void Announce(FlyEffectsType type, long gain)
    {
        var (sim, account) = (App.Instance.SimManager, App.Instance.AccountManager);
        (CurrencyType Currency, long Amount)? change = type switch
        {
            FlyEffectsType.Cash => (CurrencyType.Cash, sim.GetCash),
            FlyEffectsType.Diamond => (CurrencyType.Diamond, account.GetDiamond),
            FlyEffectsType.Gold => (CurrencyType.Gold, account.GetGold),
            FlyEffectsType.Album => (CurrencyType.Album, account.GetAlbum),
            FlyEffectsType.Likes => (CurrencyType.Like, account.GetLike),
            FlyEffectsType.AdTicket => (CurrencyType.AdTicket, account.GetAdTicket),
            _ => null,
        };
        if (change is { } landed)
            MessageSystem.Send(new CurrencyChangedEvent(landed.Amount - gain, landed.Amount, landed.Currency));
    }
}
