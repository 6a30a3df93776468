using System.Diagnostics;

namespace Festival.Testing;

/// <summary>
/// What code that runs all the time leaves for the garbage collector once it is warm. The first machine code allocates here and there
/// where the final one does not, and a busy machine takes its time to write that.
/// </summary>
public static class Garbage
{
    private static readonly TimeSpan LongestWarmUp = TimeSpan.FromSeconds(20);

    /// <returns>The bytes that ten runs leave.</returns>
    public static long Of(Action run) => OnceWarm(() =>
    {
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 10; i++)
            run();
        return GC.GetAllocatedBytesForCurrentThread() - before;
    });

    /// <summary>Measures again until nothing is left, or it is certain that something always is.</summary>
    /// <param name="measure">Returns bytes.</param>
    public static long OnceWarm(Func<long> measure)
    {
        var warmUp = Stopwatch.StartNew();
        long left = measure();
        while (left > 0 && warmUp.Elapsed < LongestWarmUp)
            left = measure();
        return left;
    }
}
