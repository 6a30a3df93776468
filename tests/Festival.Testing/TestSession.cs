using Festival.Engine;

namespace Festival.Testing;

/// <summary>An engine without a game, for tests of single pieces. Errors that nobody took fail the test.</summary>
public sealed class TestSession : IDisposable
{
    private readonly Session.Scope _scope;

    public TestSession(string? contentFolder = null, string? dataFolder = null, IBackend? backend = null)
    {
        DataFolder = dataFolder ?? Directory.CreateTempSubdirectory("festival-test-").FullName;
        OwnsDataFolder = dataFolder == null;
        Session = new Session(new SessionOptions { ContentFolder = contentFolder ?? ContentFolder.Find(), DataFolder = DataFolder, Clock = Clock, Language = "en", Seed = 1, Backend = backend ?? new HeadlessBackend() });
        _scope = Session.Enter();
    }

    public ManualClock Clock { get; } = new(new DateTime(2026, 12, 24, 8, 0, 0));
    public Session Session { get; }
    public string DataFolder { get; }
    private bool OwnsDataFolder { get; }

    public void Frame(double seconds = 1 / 30.0)
    {
        Clock.Advance(seconds);
        Session.Loop.RunFrame();
    }

    /// <summary>The errors logged so far, which are then forgotten: for tests that expect them.</summary>
    public string[] TakeErrors()
    {
        string[] errors = [.. Session.Log.Errors.Select(error => error.ToString())];
        Session.Log.ClearErrors();
        return errors;
    }

    public void Dispose()
    {
        Session.Dispose();
        _scope.Dispose();
        if (OwnsDataFolder)
            Directory.Delete(DataFolder, recursive: true);
        if (TakeErrors() is { Length: > 0 } errors)
            throw new InvalidOperationException($"Errors were logged:\n{string.Join('\n', errors)}");
    }
}
