using Festival.Engine;
using Festival.Game;

// Another folder for the save can be named, to play a second festival beside the first.
string folder = args is [var named] ? Path.GetFullPath(named)
    : Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "festival");
try
{
    using var window = new RaylibBackend("Festival") { TargetFrameRate = 60 };
    using var game = new GameProgram(new SessionOptions { DataFolder = folder, Backend = window });
    ConnectSound(game.Session);
    while (!window.Window.IsCloseRequested)
        game.RunFrame();
    return 0;
}
catch (Exception error) when (error is IOException or InvalidOperationException)
{
    Console.Error.WriteLine(error.Message);
    return 1;
}

static void ConnectSound(Session session)
{
    using var scope = session.Enter();
    var output = session.Get<AudioOutput>();
    output.Use(new RaylibAudioDevice());
    // Headphones may have been plugged in meanwhile.
    session.Screen.FocusChanged += focused =>
    {
        if (focused)
            output.LookForDevice();
    };
}
