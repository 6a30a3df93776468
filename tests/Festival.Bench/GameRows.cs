/*
 * Times a full start and disposal of the game, then a thirtieth of a second of play without
 * guides.
 */
using Festival.Testing;

namespace Festival.Bench;

internal sealed class GameRows : BenchRows
{
    public static void Boot() => GameHost.Start().Dispose();

    protected override void Measure()
    {
        Row("Game boot", Boot, times: 10, warmUp: 3);
        using var game = GameHost.Start(new GameOptions { SkipGuides = true });
        Row("Game frame", () => game.Run(1 / 30.0));
    }
}
