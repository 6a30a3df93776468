namespace Festival.Game.MainScreen;

/// <summary>What flies to its counter.</summary>
public enum FlyEffectsType
{
    Cash, Diamond, FewExp, ModerateExp, MassExp, Gold, NormalDV, AdvancedDV, AdTicket, KeyB, KeyA, KeyS, Star, Album, Likes, Note,
    ActivityDailyCurrency, ActivityChallengeCurrency, MusicianFragmentB, MusicianFragmentA, MusicianFragmentS, ShowTicket, RaffleTickets,
    FavoritesCoin, Tape, RankPoints, MusicianFragmentC, Starlight, HighStarlight,
}
