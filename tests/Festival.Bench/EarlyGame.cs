using System.Diagnostics;
using Festival.Game;
using Festival.Game.Framework;
using Festival.Game.Shows;
using Festival.Game.Sim;
using Festival.Testing;

namespace Festival.Bench;

/// <summary>player [MINUTES] [SEED]: lets a simulated player begin the game, and prints how his festival grows beside what was planned.</summary>
internal static class EarlyGame
{
    private const int SecondsBetweenLooks = 10;

    // The pace that the numbers of the first map were made for. "Cash" is what a minute will earn once visitors fill all that
    // stands, "paid" what came in: at first that is far less, for the festival is still empty. In the second minute the first
    // guide lets three hours fly by until the first show, and their visitors come all the same.
    private static readonly (int Minute, string Row)[] Plan =
    [
        (1, Row(1, 308, 4, 10, 2, 2, "-", "-")), (2, Row(2, 425, 5, 55, 27, 3, "34", "-")), (3, Row(3, 481, 5, 62, 32, 3, "34", "-")), (5, Row(9, 873, 6, 71, 25, 6, "27", "-")),
        (10, Row(22, 1_387, 7, 99, 48, 6, "45", "-")), (20, Row(36, 2_502, 8, 126, 71, 16, "46", "-")), (30, Row(54, 3_568, 9, 182, 74, 14, "80", "-")),
        (40, Row(66, 4_611, 10, 220, 88, 20, "80", "-")), (60, Row(94, 6_060, 11, 258, 111, 19, "77+111", "-")),
    ];

    private static SimManager Map => SimManager.Instance;

    public static void Run(string[] arguments)
    {
        int minutes = arguments.Length > 0 ? int.Parse(arguments[0]) : 20, seed = arguments.Length > 1 ? int.Parse(arguments[1]) : 1;
        var watch = Stopwatch.StartNew();
        using var game = GameHost.Start(new GameOptions { Seed = seed });
        var player = new SimulatedPlayer(game);
        var books = new Books();
        Console.WriteLine($"{"minute",6}{Row("level", "cash", "areas", "people", "hall", "queues", "show", "paid")}");
        for (int minute = 1; minute <= minutes; minute++)
        {
            var people = new CrowdAverages(60 / SecondsBetweenLooks);
            for (int second = SecondsBetweenLooks; second <= 60; second += SecondsBetweenLooks)
            {
                // What he began before may have taken him longer.
                player.Play((minute - 1) * 60 + second - Map.RealTime);
                people.Add();
            }
            books.EndMinute();
            Console.WriteLine($"{minute,6}{Row(App.Instance.AccountManager.GlobalPlayerLevel, Outlook.CashPerMinute, Map.DevZoneList.Count(static area => area.IsBuilt), people.All, people.Hall, people.Queues, books.LastShow, books.Income)}");
            if (Array.Find(Plan, row => row.Minute == minute).Row is { } planned)
                Console.WriteLine($"{"plan",6}{planned}");
        }
        Console.WriteLine($"\n{minutes} minutes took {watch.Elapsed.TotalSeconds:0} s.");
        Print("Sold in the last minute", books.Sales());
        Print("Bought", player.Purchases);
        Print("Quests", player.Rewards);
        Print("Encores sent", books.Encores);
        Print("Auditions", player.Auditions);
        Print("In his way", player.Troubles);
        Print("Errors", [.. game.TakeErrors().Select(static error => error.ToString())]);
    }

    private static string Row(params object[] cells) => string.Concat(cells.Select(static cell => $"{cell,9:#,0}"));

    private static void Print(string title, IReadOnlyCollection<string> lines) => Console.WriteLine($"\n{title}: {lines.Count}\n{string.Join('\n', lines)}");

    /// <summary>What comes in. A show pays for hours of the day at once, so it counts for all of them.</summary>
    private sealed class Books
    {
        private const double MinutesOfDay = 24;

        private readonly List<(int Minute, int Cash)> _shows = [];
        private readonly Dictionary<string, (int Visitors, int Cash)> _sales = [], _lastSales = [];
        private long _received, _fromShows;
        private int _minute;

        public Books()
        {
            MessageSystem.Register<CurrencyChangedEvent>(OnCurrencyChanged);
            MessageSystem.Register<ShowEarningEventData>(OnShowEarning);
            MessageSystem.Register<TradeSettlementEvent>(OnTradeSettlement);
            MessageSystem.Register<ReliveOrderDeliverEventData>(OnEncore);
        }

        public List<string> Encores { get; } = [];
        public int LastShow { get; private set; }
        public long Income { get; private set; }

        public void EndMinute()
        {
            _minute++;
            double shows = _shows.Where(show => show.Minute > _minute - MinutesOfDay).Sum(static show => show.Cash) / Math.Min(_minute, MinutesOfDay);
            Income = _received - _fromShows + (long)shows;
            (_received, _fromShows) = (0, 0);
            _lastSales.Clear();
            foreach (var (place, sale) in _sales)
                _lastSales[place] = sale;
            _sales.Clear();
        }

        public string[] Sales() => [.. _lastSales.OrderBy(static sale => sale.Key).Select(static sale => $"{sale.Key}: {sale.Value.Visitors} visitors, {sale.Value.Cash:N0} cash")];

        private void OnEncore(ReliveOrderDeliverEventData e)
        {
            var client = App.Instance.ReliveOrderManager.GetAllOrderSlotModels().Find(slot => slot.SlotId == e.SlotId)!;
            Encores.Add($"{Map.RealTime / 60:0.0} min: place {e.SlotId}, order {client.Order?.OrderId}");
        }

        private void OnTradeSettlement(TradeSettlementEvent e)
        {
            string place = ((Upgradable)e.Target).Name;
            var (visitors, cash) = _sales.GetValueOrDefault(place);
            _sales[place] = (visitors + 1, cash + e.SettlementAmount);
        }

        private void OnCurrencyChanged(CurrencyChangedEvent e)
        {
            if (e.type == CurrencyType.Cash && e.newValue > e.oldValue)
                _received += e.newValue - e.oldValue;
        }

        private void OnShowEarning(ShowEarningEventData e)
        {
            _shows.Add((_minute + 1, e.FinalCash));
            _fromShows += e.FinalCash;
            LastShow = e.AudienceNumber;
        }
    }
}
