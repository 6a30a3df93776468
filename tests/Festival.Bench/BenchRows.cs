using System.Diagnostics;

namespace Festival.Bench;

/// <summary>Rows of the table for one area. A class that derives from this is found by itself.</summary>
internal abstract class BenchRows
{
    private string _filter = "";

    public void Run(string filter)
    {
        _filter = filter;
        Measure();
    }

    /// <summary>Calls <see cref="Row"/> for everything worth comparing later.</summary>
    protected abstract void Measure();

    /// <summary>Prints what the middle and the worst run took, and what one leaves for the garbage collector.</summary>
    /// <param name="warmUp">Runs that don't count; 0 shows what the first player of the day sees.</param>
    protected void Row(string name, Action run, int times = 100, int warmUp = 100)
    {
        if (!IsAsked(name))
            return;
        for (int i = 0; i < warmUp; i++)
            run();
        var took = new double[times];
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < times; i++)
        {
            long start = Stopwatch.GetTimestamp();
            run();
            took[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        Print(name, took, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    protected bool IsAsked(string name) => name.Contains(_filter, StringComparison.OrdinalIgnoreCase);

    /// <param name="took">Milliseconds of each run.</param>
    /// <param name="allocated">Bytes of all together.</param>
    protected static void Print(string name, double[] took, long allocated)
    {
        Array.Sort(took);
        Console.WriteLine($"{name,-48}{took[took.Length / 2],14:0.000}{took[^1],14:0.000}{allocated / 1024.0 / took.Length,14:0.0}");
    }
}
