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

    /// <summary>Prints the median time of one run, and what it leaves for the garbage collector.</summary>
    /// <param name="warmUp">Runs that don't count; 0 shows what the first player of the day sees.</param>
    protected void Row(string name, Action run, int times = 100, int warmUp = 100)
    {
        if (!name.Contains(_filter, StringComparison.OrdinalIgnoreCase))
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
        double allocated = (GC.GetAllocatedBytesForCurrentThread() - before) / 1024.0 / times;
        Array.Sort(took);
        Console.WriteLine($"{name,-48}{took[times / 2],14:0.000}{allocated,14:0.0}");
    }
}
