using System.Numerics;
using System.Text.RegularExpressions;
using Festival.Engine;
using Festival.Game;
using Festival.Game.DataTables;
using Festival.Game.Framework;
using Festival.Game.Presentation;
using Festival.Game.Sim;

namespace Festival.Testing;

/// <summary>
/// Taps about without a plan: on buttons mostly, at times beside them, on the map, twice, or on the back key. Whatever a
/// player could ever do in an odd order, it does sooner or later.
/// </summary>
public sealed class RandomFinger(GameHost game, int seed)
{
    private const int Remembered = 15, ScreensRemembered = 3;
    private const double LongestWait = 0.7, LongerWait = 8;

    private readonly Random _random = new(seed);
    private readonly Queue<string> _lately = [];

    /// <summary>All texts on the screen before each of the last taps.</summary>
    private readonly Queue<IReadOnlyList<string>> _read = [];
    private string? _hiddenPrice;

    /// <summary>
    /// A new player with every third seed. The others are rich enough to get everywhere, in a festival that is built up
    /// more with each seed.
    /// </summary>
    public static GameHost Start(int seed)
    {
        bool isNew = seed % 3 == 0;
        var game = GameHost.Start(new GameOptions { SkipGuides = !isNew, Seed = seed });
        if (isNew)
            return game;
        var account = App.Instance.AccountManager;
        account.AddDiamond(5_000);
        account.AddGold(100_000);
        account.AddAdTicket(seed % 3 * 20);
        SimManager.Instance.AddCash(100_000_000);
        FullFestival.Build(seed % 5);
        foreach (var map in TableManager.Tables.TbLevels.DataList)
            App.Instance.GameLevelManager.UnlockMap(map.Id);
        foreach (var musician in TableManager.Tables.TbMusicianInfo.DataList.Take(3 * seed - 1))
            App.Instance.MusicianManager.UnlockMusician(musician.Id);
        return game;
    }

    /// <summary>Stops at the first error, and at the first price that was not written anywhere.</summary>
    /// <returns>What went wrong, and the taps that led there; null when nothing did.</returns>
    public string? Play(int taps)
    {
        MessageSystem.Register<CurrencyChangedEvent>(OnChanged);
        for (int i = 1; i <= taps; i++)
        {
            Act();
            game.Run(_random.Next(40) == 0 ? LongerWait : _random.NextDouble() * LongestWait);
            if (game.Errors.Count > 0 || _hiddenPrice != null)
                return $"Seed {seed}, tap {i}:\n  {string.Join("\n  ", _lately)}\n{_hiddenPrice}{string.Join('\n', game.TakeErrors().Select(static error => error.ToString()))}";
        }
        return null;
    }

    /// <summary>Nobody pays what he has not read.</summary>
    private void OnChanged(CurrencyChangedEvent e)
    {
        long price = e.oldValue - e.newValue;
        string number = FormatUtility.FormatMoney(price);
        // A picture alone stands for one.
        if (price > 1 && !_read.Any(texts => texts.Any(text => Regex.IsMatch(text, $@"(?<![\d,.]){number}(?![\d,.])"))))
            _hiddenPrice ??= $"{number} {e.type} went, and nobody had read it.\n";
    }

    private void Act()
    {
        switch (_random.Next(20))
        {
            case 0:
                Note("back key");
                game.Back();
                break;
            case 1 or 2:
                Tap(new Vector2(_random.NextSingle(), _random.NextSingle()) * game.Session.Screen.Canvas);
                break;
            case 3:
                var from = new Vector2(_random.NextSingle(), _random.NextSingle()) * game.Session.Screen.Canvas;
                var to = new Vector2(_random.NextSingle(), _random.NextSingle()) * game.Session.Screen.Canvas;
                Note($"drag from {from:0} to {to:0}");
                game.Drag(from, to, 0.2);
                break;
            case 4 when CanvasRoot.Current.Pointer.IsTyping:
                Note("typing");
                game.Type("Bram\b");
                break;
            default:
                if (FindButton() is not { } place)
                    break;
                Tap(place);
                if (_random.Next(6) == 0)
                    Tap(place);
                break;
        }
    }

    private Vector2? FindButton()
    {
        var buttons = CanvasRoot.Current.Root.GetComponentsInChildren<Button>();
        for (int i = 0; i < buttons.Count; i++)
        {
            var place = buttons[_random.Next(buttons.Count)].Bounds.Center;
            if (CanvasRoot.Current.Pointer.Find(place)?.Object.GetComponentInParent<Button>() != null)
                return place;
        }
        return null;
    }

    private void Tap(Vector2 place)
    {
        Note($"{place:0} {CanvasRoot.Current.Pointer.Find(place)?.Object.Path ?? "the map"}");
        _read.Enqueue(game.Texts());
        if (_read.Count > ScreensRemembered)
            _read.Dequeue();
        game.Tap(place);
    }

    private void Note(string what)
    {
        _lately.Enqueue(what);
        if (_lately.Count > Remembered)
            _lately.Dequeue();
    }
}
