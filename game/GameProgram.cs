namespace Festival.Game;

/// <summary>One running game, from start to quit. The desktop, the tests and the benches all start it here.</summary>
public sealed class GameProgram : IDisposable
{
    /// <param name="prepare">Runs inside the new game before it boots.</param>
    /// <exception cref="ContentException">The installed game is damaged: it could not even say so.</exception>
    public GameProgram(SessionOptions options, Action? prepare = null)
    {
        if (ContentList.FindDamage(options.ContentFolder) is { } file)
            throw new ContentException($"The game's file {file} is missing or damaged.");
        Session = new Session(options);
        using var scope = Session.Enter();
        AddSources(options.ContentFolder);
        prepare?.Invoke();
        GameConsole.Init();
        AudioManager.Initialize();
        Assets.Load<Template>("LoadingScreen")!.Create(CanvasRoot.Current.AddLayer("Loading", int.MaxValue));
    }

    public Session Session { get; }

    public void RunFrame() => Session.Loop.RunFrame();

    public void Dispose()
    {
        using (Session.Enter())
        {
            MessageSystem.Send(new GameQuitEvent());
            RecordManager.SaveWaiting();
        }
        Session.Dispose();
    }

    /// <summary>Where the game's assets come from, for the session of this thread.</summary>
    public static void AddSources(string contentFolder)
    {
        ModelSources.Register();
        Assets.AddSource(new AudioClipSource(contentFolder));
        Assets.AddSource<Sprite>(SpriteAtlas.Load(contentFolder));
        Assets.AddSource<Template>(TemplateLibrary.Load(contentFolder, typeof(App).Assembly));
    }
}
