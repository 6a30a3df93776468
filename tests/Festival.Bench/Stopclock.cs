using System.Diagnostics;

namespace Festival.Bench;

internal static class Stopclock
{
    /// <summary>Prints what the first time costs, which is what a player waits for, and the median of the next ones.</summary>
    public static void Measure(string what, Action work, int times = 25)
    {
        double first = Time(work);
        double[] next = [.. Enumerable.Range(0, times).Select(_ => Time(work)).Order()];
        Console.WriteLine($"  {what}: first {first:0.00} ms, then {next[times / 2]:0.00} ms");
    }

    private static double Time(Action work)
    {
        long start = Stopwatch.GetTimestamp();
        work();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
}
