using System.Numerics;
using System.Runtime.InteropServices;
using Festival.Engine;
using Festival.Game;
using Festival.Game.DataTables;

namespace Festival.Testing;

/// <summary>
/// The whole game, played from code: the same program as on the desktop, with its own clock, dice and save.
/// Errors that the test did not take make it fail.
/// </summary>
public sealed class GameHost : IDisposable
{
    private const double FrameSeconds = 1 / 30.0;

    private readonly GameOptions _options;
    private readonly string _folder;
    private readonly ManualClock _clock;
    private readonly IBackend _backend;
    private readonly GameProgram _program;
    private readonly Session.Scope _scope;
    private readonly DeviceInput _device = new();
    private bool _isClosed;
    private bool _ownsFolder;

    private GameHost(GameOptions options, DateTime utc, string? folder)
    {
        _options = options;
        _ownsFolder = options.SaveFolder == null;
        _folder = folder ?? options.SaveFolder ?? Directory.CreateTempSubdirectory("festival-").FullName;
        _clock = new ManualClock(utc);
        _backend = options.Window ? new RaylibBackend("Festival", 540, 1170) : new HeadlessBackend();
        _program = new GameProgram(new SessionOptions { DataFolder = _folder, Clock = _clock, Seed = options.Seed, Backend = _backend }, Prepare);
        _scope = Session.Enter();
        Session.Input.Driver = _device;
    }

    public Session Session => _program.Session;

    /// <summary>What went wrong so far.</summary>
    public IReadOnlyList<LogEntry> Errors => Session.Log.Errors;

    public static GameHost Start(GameOptions? options = null)
    {
        options ??= new GameOptions();
        return new GameHost(options, options.Utc, null).Open();
    }

    /// <summary>Plays on for so many seconds.</summary>
    public void Run(double seconds)
    {
        for (double left = seconds; left > FrameSeconds / 2; left -= FrameSeconds)
            Frame();
    }

    /// <returns>Whether the condition came to hold within so many seconds.</returns>
    public bool RunUntil(Func<bool> condition, double seconds)
    {
        for (double left = seconds; !condition(); left -= FrameSeconds)
        {
            if (left <= 0)
                return false;
            Frame();
        }
        return true;
    }

    /// <summary>Drags one finger over the canvas.</summary>
    public void Drag(Vector2 from, Vector2 to, double seconds = 0.3)
    {
        Touch(from);
        int frames = Math.Max(1, (int)(seconds / FrameSeconds));
        for (int i = 1; i <= frames; i++)
        {
            _device.Pointer = Session.Screen.CanvasToWindow(Vector2.Lerp(from, to, i / (float)frames));
            Frame();
        }
        _device.Release();
        Frame();
    }

    /// <summary>Presses the back key.</summary>
    public void Back()
    {
        _device.PressKey(Key.Back);
        Frame();
    }

    /// <summary>Quits, lets time pass and starts the game again on the same save.</summary>
    public GameHost Reopen(TimeSpan later)
    {
        bool ownsFolder = _ownsFolder;
        _ownsFolder = false;
        Dispose();
        return new GameHost(_options, _clock.UtcNow + later, _folder) { _ownsFolder = ownsFolder }.Open();
    }

    /// <summary>The errors so far, which the test has expected: they no longer make it fail.</summary>
    public LogEntry[] TakeErrors()
    {
        var errors = Session.Log.Errors;
        Session.Log.ClearErrors();
        return errors;
    }

    public void Dispose()
    {
        if (_isClosed)
            return;
        _isClosed = true;
        _program.Dispose();
        _scope.Dispose();
        _backend.Dispose();
        if (_ownsFolder)
            Directory.Delete(_folder, recursive: true);
        // A test that is failing already says more by its own exception.
        if (Errors.Count > 0 && Marshal.GetExceptionPointers() == 0)
            throw new InvalidOperationException($"The game logged errors:\n{string.Join('\n', Errors)}");
    }

    /// <summary>Plays the loading screen until the main screen takes touches.</summary>
    private GameHost Open()
    {
        RunUntil(static () => App.Exists && App.Instance.InitCompleted, 30);
        return this;
    }

    private void Prepare()
    {
        if (_options.Tune == null)
            return;
        TableManager.ReloadTable();
        _options.Tune();
    }

    private void Frame()
    {
        _clock.Advance(FrameSeconds);
        _program.RunFrame();
    }

    private void Touch(Vector2 canvasPoint)
    {
        _device.Pointer = Session.Screen.CanvasToWindow(canvasPoint);
        _device.Press();
        Frame();
    }
}
