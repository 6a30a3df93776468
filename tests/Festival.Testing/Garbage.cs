using System.Diagnostics;

namespace Festival.Testing;

/// <summary>What code that runs all the time leaves for the garbage collector.</summary>
public static class Garbage
{
    private static readonly TimeSpan LongestWarmUp = TimeSpan.FromSeconds(20);

    /// <summary>
    /// Runs something ten times, and again until that leaves nothing. The first machine code allocates here and there where the final one does not, and a busy machine takes
    /// its time to write that.
    /// </summary>
    /// <returns>Bytes; 0 once it is warm, unless it really leaves some.</returns>
    public static long Of(Action run)
    {
        var warmUp = Stopwatch.StartNew();
        long left;
        do
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            for (int i = 0; i < 10; i++)
                run();
            left = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        while (left > 0 && warmUp.Elapsed < LongestWarmUp);
        return left;
    }
}
