using Festival.Game.Crowd;
using Festival.Testing;

namespace Festival.Bench;

internal sealed class CrowdRows : BenchRows
{
    protected override void Measure()
    {
        foreach (int visitors in (ReadOnlySpan<int>)[0, 300, 1000])
        {
            using var game = GameHost.Start(new GameOptions { SkipGuides = true });
            FullFestival.Build();
            game.Run(1);
            Keep(visitors);
            game.Run(60);
            Row($"Frame of a full map, {visitors} visitors", () =>
            {
                Keep(visitors);
                game.Frame();
            }, times: 600, warmUp: 60);
        }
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
