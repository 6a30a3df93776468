using Festival.Game.Framework;
using Festival.Game.Shows;
using Festival.Game.Sim;

namespace Festival.Testing;

/// <summary>What a player has got from where.</summary>
public sealed class PlayerLedger
{
    private readonly Dictionary<string, Purse> _sources = [];

    public IReadOnlyDictionary<string, Purse> Sources => _sources;

    public void Add(string source, Purse gain) => _sources[source] = _sources.GetValueOrDefault(source) + gain;

    /// <summary>Listens to the game that is open.</summary>
    internal void Open()
    {
        MessageSystem.Register<ShowEarningEventData>(show => Add("shows", new Purse { Cash = show.FinalCash }));
        MessageSystem.Register<TradeSettlementEvent>(sale => Add("visitors", new Purse { Cash = sale.SettlementAmount }));
        MessageSystem.Register<TipSettlementEvent>(hour => Add("tips", new Purse { Cash = hour.SettlementAmount }));
    }
}
