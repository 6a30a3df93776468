namespace Festival.Engine;

/// <summary>
/// Everything that one running game has to itself. Many games can live in one process; a thread works for one at a time.
/// Worker threads receive data, never the session.
/// </summary>
public sealed class Session : IDisposable
{
    [ThreadStatic] private static Session? _current;
    private static int _serviceKinds;

    private object?[] _services = new object?[64];
    private readonly List<IDisposable> _disposables = [];

    public Session(SessionOptions options)
    {
        Options = options;
        Log = new LogSink();
        MainThread = new MainThreadContext(Log);
        Clock = new FrameClock(options.Clock);
        Random = new Random(options.Seed);
        Screen = new Screen(options.Backend.Window);
        Input = new PointerInput(Screen);
        Graphics = new Graphics(options.Backend);
        using (Enter())
        {
            World = new World();
            Routines = new RoutineRunner();
            Tweens = new TweenRunner();
            Loop = new FrameLoop(this);
        }
    }

    /// <summary>The game that this thread works for.</summary>
    public static Session Current => _current ?? throw new InvalidOperationException("No game runs on this thread.");

    public SessionOptions Options { get; }
    public LogSink Log { get; }
    public MainThreadContext MainThread { get; }
    public FrameClock Clock { get; }
    public Random Random { get; set; }
    public Screen Screen { get; }
    public PointerInput Input { get; }
    public Graphics Graphics { get; }
    public World World { get; }
    public RoutineRunner Routines { get; }
    public TweenRunner Tweens { get; }
    public FrameLoop Loop { get; }

    /// <summary>Set once the game is being shut down: objects are then no longer handed back to their pools.</summary>
    public bool IsQuitting { get; private set; }

    /// <summary>This session's only object of a class, made at the first request. Process-wide names keep their state here.</summary>
    public T Get<T>() where T : class, new()
    {
        int kind = Kind<T>.Index;
        if (kind < _services.Length && _services[kind] is T known)
            return known;
        return Set(new T());
    }

    /// <summary>Puts a prepared object in the place that <see cref="Get{T}"/> reads.</summary>
    public T Set<T>(T service) where T : class
    {
        int kind = Kind<T>.Index;
        if (kind >= _services.Length)
            Array.Resize(ref _services, Math.Max(kind + 1, _services.Length * 2));
        _services[kind] = service;
        if (service is IDisposable disposable)
            _disposables.Add(disposable);
        return service;
    }

    /// <summary>Makes this the thread's game until the scope is closed.</summary>
    public Scope Enter() => new(this);

    public void Dispose()
    {
        if (IsQuitting)
            return;
        using var scope = Enter();
        IsQuitting = true;
        World.Clear();
        for (int i = _disposables.Count - 1; i >= 0; i--)
        {
            try
            {
                _disposables[i].Dispose();
            }
            catch (Exception error)
            {
                Log.Error($"Closing {_disposables[i].GetType().Name} failed.", error);
            }
        }
    }

    public readonly struct Scope : IDisposable
    {
        private readonly Session? _before;
        private readonly SynchronizationContext? _contextBefore;

        internal Scope(Session session)
        {
            _before = _current;
            _contextBefore = SynchronizationContext.Current;
            _current = session;
            SynchronizationContext.SetSynchronizationContext(session.MainThread);
        }

        public void Dispose()
        {
            _current = _before;
            SynchronizationContext.SetSynchronizationContext(_contextBefore);
        }
    }

    private static class Kind<T>
    {
        public static readonly int Index = Interlocked.Increment(ref _serviceKinds);
    }
}
