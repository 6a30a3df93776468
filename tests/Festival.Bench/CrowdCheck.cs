using Festival.Game.Crowd;
using Festival.Testing;

namespace Festival.Bench;

/// <summary>crowd [MINUTES]: watches the visitors of every map at levels 1, 4 and 8, and tells whether anybody stands inside somebody else or inside a thing.</summary>
internal static class CrowdCheck
{
    private const double Frame = 1 / 30.0;

    public static void Run(string[] args)
    {
        int minutes = args.Length > 0 ? int.Parse(args[0]) : 10;
        Console.WriteLine($"{"",-16}{"visitors",10}{"meetings",10}{"longest",10}   {"where",-14}{"in a thing",12}");
        for (int map = 1; map <= 3; map++)
            foreach (int level in (ReadOnlySpan<int>)[1, 4, 8])
                Watch(map, level, minutes);
    }

    private static void Watch(int map, int level, int minutes)
    {
        using var game = FullFestival.Return(map, level);
        var watch = new CrowdWatch();
        for (int i = 0; i < minutes * 60 / Frame; i++)
        {
            game.Frame(Frame);
            watch.Look(Frame);
        }
        Console.WriteLine($"Map {map}, level {level,-3}{CrowdActor.AllActorList.Count,10}{watch.Meetings,10}{watch.Longest.Seconds,9:0.0}s   {watch.Longest.Place,-14:0}{watch.LongestInThing.Seconds,11:0.0}s   {watch.LongestInThing.Place:0}");
    }
}
