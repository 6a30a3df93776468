using Festival.Engine;
using Festival.Game;

string player = Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "festival", "player");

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
