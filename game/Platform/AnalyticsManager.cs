using System.Globalization;

namespace Festival.Game.Platform;

/// <summary>
/// What the features report about how the game is played. A report never changes the game, and
/// <see cref="SdkAnalyticsDummyHandler"/> sees to it that none leaves this machine.
/// </summary>
public static partial class AnalyticsManager
{
    private static State Current => Session.Current.Get<State>();
    private static App Game => App.Instance;
    private static AccountManager Account => App.Instance.AccountManager;

    /// <summary>Whole seconds of the device's clock.</summary>
    private static string Now => AppTimeUtil.GetTimeStampNow().ToString(CultureInfo.InvariantCulture);

    public static void Init() { }

    /// <summary>The game runs. What was reached before it began is old news.</summary>
    public static void InitPost() => RememberStart();

    public static void OnGameStart()
    {
        if (Account.IsNewData)
            OnGemGet("init_diamond", AccountConfig.Instance.InitialDiamonds, "");
        EASUserSet("isdebug", BuildKind);
        EASUserSet("last_version", Text(typeof(App).Assembly.GetName().Version));
        EASUserSet("adjust_id", SdkAppManager.GetDeviceId());
        OnCashChanged();
        EASUserSetOnce("first_loading_times", ((int)Time.RealTime).ToString());
    }

    /// <summary>The game is laid aside.</summary>
    public static void OnGameExit()
    {
        EASUserSetOnce("first_exist_rank", Account.GlobalPlayerLevel.ToString());
        TellCashPool();
        OnCashChanged();
    }

    public static void EASUserSet(string key, string value) => SdkAnalyticsManager.EASUserSet(key, value);
    public static void EASUserSetOnce(string key, string value) => SdkAnalyticsManager.EASUserSetOnce(key, value);
    public static void EASUserAdd(string key, double amount) => SdkAnalyticsManager.EASUserAdd(key, amount);

    public static void OnEnterSimLevel(int mapId)
    {
        if (mapId == 2)
            EASUserSetOnce("first_enter_time_map2", Now);
    }

    public static void OnDaySwitch(string before, string after) => Report("day_switch", ("before_effect", before), ("after_effect", after));

    private static string BuildKind => GameConsoleConfig.Instance.IsDebug ? "debug" : "online";

    /// <summary>Says where the player stands, then what has happened.</summary>
    private static void Report(string eventId, params ReadOnlySpan<(string Key, object? Value)> values)
    {
        var parameters = Current.Parameters;
        parameters.Clear();
        parameters["map_id"] = Text(Game.SimManager.TargetLevelId);
        parameters["rank"] = Text(Account.GlobalPlayerLevel);
        parameters["map_rank"] = Text(Game.SimManager.CurrentSimLevelScore);
        parameters["last_cash"] = Text(Game.SimManager.GetCash);
        parameters["last_gem"] = Text(Account.GetDiamond);
        parameters["last_goldcoin"] = Text(Account.GetGold);
        parameters["isdebug"] = BuildKind;
        parameters["day_effect"] = DayNightManager.DayNightSettingTypeEventString;
        foreach (var (key, value) in values)
            if (value != null)
                parameters[key] = Text(value);
        SdkAnalyticsManager.EASEvent(eventId, parameters);
    }

    private static string Text(object? value) => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";

    private sealed class State
    {
        public readonly Dictionary<string, string> Parameters = [];

        /// <summary>Advert buttons that were reported since their page opened.</summary>
        public readonly HashSet<VideoSceneId> ShownButtons = [];
        public readonly Dictionary<MusicianQualityType, int> MusicianUpgradesAtStart = [];
        public int LevelAtStart;
        public long CashPool;
        public int CashCounter;
    }
}
