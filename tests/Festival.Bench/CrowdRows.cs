using System.Diagnostics;
using Festival.Game.Crowd;
using Festival.Testing;

namespace Festival.Bench;

internal sealed class CrowdRows : BenchRows
{
    /// <summary>Nearly three minutes of play.</summary>
    private const int Frames = 5000;

    /// <summary>The same seed makes the same frames. What one of them takes longer in one game than in the others isn't the game's doing.</summary>
    private const int Games = 4;

    protected override void Measure()
    {
        foreach (int visitors in (ReadOnlySpan<int>)[0, 300, 1000])
        {
            string name = $"Frame of a full map, {visitors} visitors";
            if (!IsAsked(name))
                continue;
            var (took, allocated) = PlayFrames(visitors);
            Print(name, took, allocated);
        }
    }

    /// <returns>Milliseconds of each frame, and the bytes that all of them have allocated.</returns>
    public static (double[] Took, long Allocated) PlayFrames(int visitors)
    {
        var took = new double[Frames];
        Array.Fill(took, double.MaxValue);
        long allocated = 0;
        for (int i = 0; i < Games; i++)
            allocated = Play(visitors, took);
        return (took, allocated);
    }

    /// <returns>The bytes that all frames have allocated.</returns>
    private static long Play(int visitors, double[] least)
    {
        using var game = GameHost.Start(new GameOptions { SkipGuides = true });
        FullFestival.Build();
        game.Run(1);
        Keep(visitors);
        game.Run(60);
        long allocated = 0;
        for (int i = 0; i < least.Length; i++)
        {
            Keep(visitors);
            long before = GC.GetAllocatedBytesForCurrentThread(), start = Stopwatch.GetTimestamp();
            game.Frame();
            least[i] = Math.Min(least[i], Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            allocated += GC.GetAllocatedBytesForCurrentThread() - before;
        }
        return allocated;
    }

    /// <summary>Some go home meanwhile: others take their place.</summary>
    private static void Keep(int visitors)
    {
        if (CrowdActor.AllActorList.Count < visitors)
            FullFestival.Invite(visitors - CrowdActor.AllActorList.Count);
        while (CrowdActor.AllActorList.Count > visitors)
            CrowdActor.AllActorList[^1].Despawn();
    }
}
