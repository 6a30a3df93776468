using System.Diagnostics;
using Festival.Testing;

namespace Festival.Bench;

/// <summary>taps [TAPS] [SEEDS]: taps about in several games at once, each with its own seed, until something goes wrong.</summary>
internal static class RandomTaps
{
    public static void Run(string[] arguments)
    {
        int taps = arguments.Length > 0 ? int.Parse(arguments[0]) : 10_000, seeds = arguments.Length > 1 ? int.Parse(arguments[1]) : 10;
        var watch = Stopwatch.StartNew();
        Parallel.For(1, seeds + 1, seed =>
        {
            using var game = RandomFinger.Start(seed);
            string fault = new RandomFinger(game, seed).Play(taps) ?? $"Seed {seed}: nothing went wrong.";
            Console.WriteLine(fault);
        });
        Console.WriteLine($"{taps:N0} taps with each of {seeds} seeds took {watch.Elapsed.TotalSeconds:0} s.");
    }
}
