using System.Runtime.InteropServices;
using Festival.Engine;
using Festival.Game;

string player = Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "festival", "player");

if (RuntimeInformation.ProcessArchitecture == Architecture.Arm64 && !OperatingSystem.IsMacOS())
{
    Console.Error.WriteLine("The graphics library has no build for this processor. The game runs on 64-bit Intel and AMD machines and on every Mac.");
    return 1;
}

using var backend = new RaylibBackend("Festival") { TargetFrameRate = 60 };
using var game = new GameProgram(new SessionOptions { DataFolder = player, Backend = backend });
game.Session.Log.Written += entry =>
{
    if (entry.Level != LogLevel.Info)
        Console.Error.WriteLine(entry);
};
while (!backend.Window.IsCloseRequested)
    game.RunFrame();
return 0;
