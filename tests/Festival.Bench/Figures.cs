/*
 * Collects seven figures, sets them beside the last line of a text file and appends them there.
 * Frame times are played in this process, while the start of the game and the build of the content
 * run as processes of their own, in temporary folders that are deleted afterwards. Values are
 * matched by position alone, so Names, the array in Run and the columns of the file must keep the
 * same order.
 */
using System.Diagnostics;
using System.Globalization;

namespace Festival.Bench;

/// <summary>figures: the few numbers that players feel, beside those of the last time. They are kept in figures.txt, to be committed with what changed them.</summary>
internal static class Figures
{
    /// <summary>
    /// Relative to the working directory, like the other paths here. The name hides System.IO.File,
    /// which is why that is written out in full.
    /// </summary>
    private const string File = "tests/Festival.Bench/figures.txt";
    private const int Starts = 5;

    private static readonly string[] Names =
        ["Frame of an empty full map, ms", "Frame with 1,000 visitors, ms", "First picture, ms", "First answered tap, ms", "Memory after the start, MB", "First build of the content, s", "Memory of the first build, MB"];

    public static void Run()
    {
        var start = MeasureStart();
        // Two frame times, three figures of the start and two of the content, in the order of
        // Names.
        double[] now = [Median(CrowdRows.PlayFrames(0).Took), Median(CrowdRows.PlayFrames(1000).Took), .. start, .. MeasureContent()];
        string[] last = System.IO.File.Exists(File) ? System.IO.File.ReadLines(File).Last().Split('\t') : [];
        string[] line = [DateTime.UtcNow.ToString("yyyy-MM-dd HH:mm", CultureInfo.InvariantCulture), FindCommit(), .. now.Select(static figure => figure.ToString("0.##", CultureInfo.InvariantCulture))];
        if (last.Length == 0)
            System.IO.File.WriteAllLines(File, [string.Join('\t', ["Date", "Commit", .. Names])]);
        System.IO.File.AppendAllLines(File, [string.Join('\t', line)]);
        // The first two columns are date and commit, hence the shift by two. On the first run the
        // column of old values stays blank.
        for (int i = 0; i < line.Length; i++)
            Console.WriteLine($"{(i < 2 ? "" : Names[i - 2]),-34}{last.ElementAtOrDefault(i),20}{line[i],20}");
    }

    /// <summary>Starts the game as players do, each time with a new festival.</summary>
    private static double[] MeasureStart()
    {
        Call("build_game");
        var starts = Enumerable.Range(0, Starts).Select(static _ =>
        {
            var folder = Directory.CreateTempSubdirectory("festival-");
            // The hook makes the runtime load this assembly into the game before its Main. The
            // last line written must hold the figures, separated by tabs.
            string[] figures = Call($"run_game {folder.FullName}", ("DOTNET_STARTUP_HOOKS", typeof(Figures).Assembly.Location)).Split('\t');
            folder.Delete(recursive: true);
            return Array.ConvertAll(figures, static figure => double.Parse(figure, CultureInfo.InvariantCulture));
        }).ToList();
        // Takes the median of each figure by itself, so the three may stem from different starts.
        return [.. Enumerable.Range(0, starts[0].Length).Select(i => Median([.. starts.Select(figures => figures[i])]))];
    }

    /// <summary>Builds all content from nothing, as on a new machine.</summary>
    private static double[] MeasureContent()
    {
        var folder = Directory.CreateTempSubdirectory("festival-");
        var info = new ProcessStartInfo("dotnet", ["content/bin/Release/net10.0/Festival.Content.dll", "content", Path.Combine(folder.FullName, "built")]) { RedirectStandardOutput = true };
        info.Environment["FESTIVAL_CACHE"] = Path.Combine(folder.FullName, "cache");
        var watch = Stopwatch.StartNew();
        using var builder = Process.Start(info)!;
        // The output is read and dropped: left unread, it could fill the pipe and block the
        // builder.
        builder.OutputDataReceived += static (_, _) => { };
        builder.BeginOutputReadLine();
        long memory = 0;
        // The peak is asked for every 100 ms while the builder lives, as it can't be relied on
        // after the exit.
        while (!builder.WaitForExit(100))
        {
            builder.Refresh();
            memory = Math.Max(memory, builder.PeakWorkingSet64);
        }
        double seconds = watch.Elapsed.TotalSeconds;
        folder.Delete(recursive: true);
        return [seconds, memory >> 20];
    }

    private static string FindCommit() => Call("git describe --always --dirty=+").Trim();

    /// <returns>The last line that it has written.</returns>
    private static string Call(string command, params (string Name, string Value)[] environment)
    {
        // The script is sourced, so that what it sets up is there for the command in the same
        // shell.
        var info = new ProcessStartInfo("bash", ["-c", $". desktop/system-libraries.sh; {command}"]) { RedirectStandardOutput = true };
        foreach (var (name, value) in environment)
            info.Environment[name] = value;
        using var process = Process.Start(info)!;
        string output = process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        return process.ExitCode == 0 ? output.Trim().Split('\n')[^1] : throw new InvalidOperationException($"{command} failed.");
    }

    /// <summary>
    /// The middle of the sorted values, or the upper of the two middle ones: index 2 of 5, index
    /// 2,500 of 5,000.
    /// </summary>
    private static double Median(double[] values) => values.Order().ElementAt(values.Length / 2);
}
