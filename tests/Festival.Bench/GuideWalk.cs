using Festival.Engine;
using Festival.Game.Sim;
using Festival.Testing;

namespace Festival.Bench;

/// <summary>guide [FOLDER [WIDTHxHEIGHT]]: begins a new game, follows its first guide and tells when what was asked for. With a folder, it takes a picture of each moment.</summary>
internal static class GuideWalk
{
    public static void Run(string[] arguments)
    {
        string? folder = arguments.FirstOrDefault();
        if (folder != null)
            Directory.CreateDirectory(folder);
        (int, int) size = arguments is [_, var shape, ..] && shape.Split('x') is [var width, var height] ? (int.Parse(width), int.Parse(height)) : new GameOptions().WindowSize;
        using var game = GameHost.Start(new GameOptions { Window = folder != null, WindowSize = size });
        int pictures = 0;
        double seconds = new GuidedPlayer(game) { BeforeTap = Tell }.FollowGuide();
        game.Run(1);
        Tell("The end");
        Console.WriteLine($"It took {seconds:0} s.");
        foreach (var error in game.TakeErrors())
            Console.WriteLine(error);

        void Tell(string what)
        {
            Console.WriteLine($"{Time.RealTime,6:0.0} s {SimManager.Instance.SimTimeHour,2}:{SimManager.Instance.SimTimeMinute:00}  {what}");
            if (folder != null)
                game.Screenshot(Path.Combine(folder, $"{pictures++:00}.png"));
        }
    }
}
