namespace Festival.Game.Presentation;

/// <summary>
/// The developers' window over the game, whose tabs the features fill with <see cref="AddDebug"/>. It exists only where
/// <see cref="GameConsoleConfig.IsDebug"/> is set; everywhere else nothing here does anything.
/// </summary>
public sealed class GameConsole
{
    private readonly GameConsoleLog _log;

    private GameConsole()
    {
        _log = new GameConsoleLog(Session.Current);
        IsShowFps = GameConsoleConfig.Instance.IsShowFps;
    }

    /// <summary>Null where there is no console.</summary>
    public static GameConsole? Instance => Session.Current.Get<Slot>().Console;

    public bool IsShowFps { get; set; }

    internal List<GameConsoleCategory> Categories { get; } = [];

    public static void Init()
    {
        if (!GameConsoleConfig.Instance.IsDebug)
            return;
        var console = Session.Current.Get<Slot>().Console = new GameConsole();
        AddDebug("系统", new GameConsoleSystem().Draw);
        AddDebug("日志", console._log.Draw, isShowNotice: () => console._log.HasErrors);
        Assets.Load<Template>("GameConsole")!.Create(CanvasRoot.Current.AddLayer("Console", int.MaxValue));
    }

    /// <param name="category">The tab; features may share one.</param>
    /// <param name="draw">Writes its part of the tab, in every frame, with ImGui.</param>
    /// <param name="priority">Lower ones stand higher in their tab.</param>
    /// <param name="isShowNotice">Lets the tab flash.</param>
    public static void AddDebug(string category, Action draw, int priority = 0, Func<bool>? isShowNotice = null)
    {
        if (Instance is not { } console)
            return;
        var tab = console.Categories.Find(known => known.Name == category);
        if (tab == null)
            console.Categories.Add(tab = new(category, []));
        int place = tab.States.FindIndex(state => state.Priority > priority);
        tab.States.Insert(place < 0 ? tab.States.Count : place, new(priority, draw, isShowNotice));
    }

    public static void RemoveDebug(Action draw)
    {
        foreach (var category in Instance?.Categories ?? [])
            category.States.RemoveAll(state => state.Draw == draw);
    }

    private sealed class Slot
    {
        public GameConsole? Console;
    }
}

internal sealed record GameConsoleCategory(string Name, List<GameConsoleState> States)
{
    public bool HasNotice => States.Exists(static state => state.IsShowNotice?.Invoke() == true);
}

internal sealed record GameConsoleState(int Priority, Action Draw, Func<bool>? IsShowNotice);
