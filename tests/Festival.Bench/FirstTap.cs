using System.Diagnostics;
using System.Globalization;
using Festival.Engine;
using Festival.Game;
using Festival.Game.Guides;
using Festival.Game.Presentation;

namespace Festival.Bench;

/// <summary>A new player who taps from the first moment on, until somebody answers. Opens the game as desktop/Program.cs does.</summary>
internal static class FirstTap
{
    private const double SecondsUntilQuiet = 12;

    /// <summary>Writes milliseconds to the first picture and to the answer, and the megabytes once all is loaded.</summary>
    public static void Measure(string player)
    {
        ContentAhead.Read(ContentFolder.Find(), new SessionOptions { DataFolder = player }.Language, player);
        using var window = new RaylibBackend("Festival") { TargetFrameRate = 60 };
        using var game = new GameProgram(new SessionOptions { DataFolder = player, Backend = window });
        game.RunFrame();
        double picture = SinceStart();
        using var scope = game.Session.Enter();
        game.Session.Get<AudioOutput>().Use(new RaylibAudioDevice());
        var finger = game.Session.Input.Driver = new DeviceInput();
        while (!IsAnswered())
        {
            finger.Pointer = new(window.Window.Width / 2f, window.Window.Height / 2f);
            if (finger.IsHeld(PointerButton.Primary))
                finger.Release();
            else
                finger.Press();
            game.RunFrame();
        }
        double answer = SinceStart();
        for (long start = Stopwatch.GetTimestamp(); Stopwatch.GetElapsedTime(start).TotalSeconds < SecondsUntilQuiet;)
            game.RunFrame();
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{picture:0}\t{answer:0}\t{Environment.WorkingSet / 1048576}"));
        Environment.Exit(0);
    }

    /// <summary>A tap completes the line that somebody is saying.</summary>
    private static bool IsAnswered() =>
        App.Exists && App.Instance.UIManager?.GetPage(UIPageId.Tutorial_Dialog) is Tutorial_Dialog { NextButton.Visible: true };

    private static double SinceStart() => (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalMilliseconds;
}
