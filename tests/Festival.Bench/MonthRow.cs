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
        List<string> strays = [];
        Check("level", Level, plan.Level, Quarter);
        Check("map", Map, plan.Map, 1);
        Check("features", Features, plan.Features, Quarter);
        Check("people", People, plan.People, Quarter);
        Check("cash", Cash, plan.Cash, Half);
        return string.Join(", ", strays);

        void Check(string name, double value, double planned, double factor)
        {
            // Few differ soon by much, and on the day of a journey nobody has been counted.
            if (planned > 0 && Math.Abs(value - planned) > 1 && (value > planned * factor || value < planned / factor) || factor == 1 && value != planned)
                strays.Add($"{name} x{value / planned:0.00}");
        }
    }

    public override string ToString() =>
        $"{When,-10}{Level,7}{Map,5}{Score,7}{Cash,12:#,0}{Areas,7}{Musicians,6}{MusicianLevel,11}{Features,10}{People,8}{Hall,6}{Queues,8}  {Shows}";
}
