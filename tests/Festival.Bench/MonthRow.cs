using Festival.Game;
using Festival.Game.Sim;

namespace Festival.Bench;

/// <summary>How far a player has come, and what his festival looks like.</summary>
internal sealed record MonthRow(string When, int Level, int Map, int Score, long Cash, int Areas, int Musicians, int MusicianLevel, int Features, int People, int Hall, int Queues, string Shows)
{
    private const double Quarter = 1.25, Half = 1.5;

    public static string Head => $"{"",-10}{"level",7}{"map",5}{"score",7}{"cash",12}{"areas",7}{"band",6}{"its level",11}{"features",10}{"people",8}{"hall",6}{"queues",8}  shows";

    public static MonthRow Now(string when, int areas, CrowdAverages crowd, string shows)
    {
        var band = App.Instance.MusicianManager.GetMusicianCurrentHave();
        var map = SimManager.Instance;
        return new(when, App.Instance.AccountManager.GlobalPlayerLevel, map.TargetLevelId, map.GetTargetSimLevelScore(map.TargetLevelId), Outlook.CashPerMinute,
            areas, band.Count, (int)Math.Round(band.Average(static one => one.Level)),
            OpenFeatures.Count(), crowd.All, crowd.Hall, crowd.Queues, shows);
    }

    /// <summary>What lies too far from the plan.</summary>
    public string CompareWith(MonthRow plan)
    {
        var strays = new[] { Stray("level", Level, plan.Level, Quarter), Stray("features", Features, plan.Features, Quarter) }.ToList();
        // Whoever travels a session earlier or later has another map before him, or one that has just opened.
        if (Map == plan.Map && plan.People > 0)
            strays.AddRange([Stray("people", People, plan.People, Quarter), Stray("cash", Cash, plan.Cash, Half)]);
        return string.Join(", ", strays.OfType<string>());
    }

    public static string? StrayDay(double day, double planned) => Stray("day", day, planned, Quarter);

    // Few differ soon by much.
    private static string? Stray(string name, double value, double planned, double factor) =>
        Math.Abs(value - planned) > 1 && (value > planned * factor || value < planned / factor) ? $"{name} x{value / planned:0.00}" : null;

    public override string ToString() =>
        $"{When,-10}{Level,7}{Map,5}{Score,7}{Cash,12:#,0}{Areas,7}{Musicians,6}{MusicianLevel,11}{Features,10}{People,8}{Hall,6}{Queues,8}  {Shows}";
}
