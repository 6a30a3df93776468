namespace Festival.Game;

/// <summary>The currencies whose changes are announced.</summary>
public enum CurrencyType
{
    Cash, Diamond, Gold, Album, Like, AdTicket, GachaKeyB, GachaKeyA, GachaKeyS, NormalDv, AdvancedDv, ShowTicket, Tape, RaffleTickets, Starlight, HighStarlight,
}

public readonly record struct CurrencyChangedEvent(long oldValue, long newValue, CurrencyType type);
