using Festival.Game.Framework;
using Festival.Game.Presentation;
using Festival.Game.Shows;
using Festival.Game.Sim;

namespace Festival.Testing;

/// <summary>What a player has got from where, and what came to him unasked.</summary>
public sealed class PlayerLedger
{
    private readonly Dictionary<string, Purse> _sources = [];
    private readonly Dictionary<UIPageId, int> _offers = [];

    public PlayerLedger() => Open();

    public IReadOnlyDictionary<string, Purse> Sources => _sources;

    /// <summary>How often which page has opened by itself.</summary>
    public IReadOnlyDictionary<UIPageId, int> Offers => _offers;

    public void Add(string source, Purse gain) => _sources[source] = _sources.GetValueOrDefault(source) + gain;

    /// <summary>Listens to the game that is open.</summary>
    internal void Open()
    {
        MessageSystem.Register<ShowEarningEventData>(show => Add("shows", new Purse { Cash = show.FinalCash }));
        MessageSystem.Register<TradeSettlementEvent>(sale => Add("visitors", new Purse { Cash = sale.SettlementAmount }));
        MessageSystem.Register<TipSettlementEvent>(hour => Add("tips", new Purse { Cash = hour.SettlementAmount }));
        MessageSystem.Register<PageOpenEvent>(opened =>
        {
            if (GameHost.IsOffer(opened.Page))
                _offers[opened.Page.ID] = _offers.GetValueOrDefault(opened.Page.ID) + 1;
        });
    }
}
