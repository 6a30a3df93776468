using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Festival.Engine;

/// <summary>Behaviour attached to a <see cref="SceneObject"/>. Public fields are set by templates, by name.</summary>
public abstract class Component
{
    private static readonly ConcurrentDictionary<Type, (bool Update, bool LateUpdate)> Steps = new();

    internal bool IsAwake;
    internal bool IsOn;
    internal bool IsStarted;
    internal int UpdateSlot = -1;
    internal int LateUpdateSlot = -1;
    private bool _enabled = true;

    public SceneObject Object { get; internal set; } = null!;
    public string Name => Object.Name;

    /// <summary>False once destroyed; whoever keeps a reference asks before using it.</summary>
    public bool IsAlive { get; internal set; } = true;

    /// <summary>Its Awake failed, so it lacks whatever that would have prepared.</summary>
    public bool IsBroken { get; private set; }

    public bool Enabled
    {
        get => _enabled;
        set
        {
            if (_enabled == value)
                return;
            _enabled = value;
            if (IsAlive && Object.IsActive)
                Object.SyncComponents();
        }
    }

    public bool IsActiveAndEnabled => IsAlive && _enabled && Object.IsActive;

    /// <summary>Once, at the first activation, before the activating call goes on.</summary>
    protected virtual void Awake() { }
    /// <summary>At every change to effective activity, also when an ancestor is switched.</summary>
    protected virtual void OnEnable() { }
    protected virtual void OnDisable() { }
    /// <summary>Once, before the first update.</summary>
    protected virtual void Start() { }
    protected virtual void Update() { }
    protected virtual void LateUpdate() { }
    protected virtual void OnDestroy() { }

    public T? GetComponent<T>() where T : class => Object.GetComponent<T>();

    /// <summary>Runs a routine that ends when this object is switched off. Its first step runs before this returns.</summary>
    public Routine StartRoutine(IEnumerator steps) => Session.Current.Routines.Start(this, steps);

    internal (bool Update, bool LateUpdate) StepHooks => Steps.GetOrAdd(GetType(), static type => (
        Overrides(type, nameof(Update)) || Overrides(type, nameof(Start)), Overrides(type, nameof(LateUpdate))));

    internal void RunAwake()
    {
        IsAwake = true;
        IsBroken = !Run(static c => c.Awake(), nameof(Awake));
    }

    internal void RunEnable()
    {
        IsOn = true;
        Session.Current.World.AddSteps(this);
        Run(static c => c.OnEnable(), nameof(OnEnable));
    }

    internal void RunDisable()
    {
        IsOn = false;
        var session = Session.Current;
        session.World.RemoveSteps(this);
        session.Routines.StopAll(this);
        Run(static c => c.OnDisable(), nameof(OnDisable));
    }

    internal void RunDestroy()
    {
        IsAlive = false;
        if (IsAwake)
            Run(static c => c.OnDestroy(), nameof(OnDestroy));
    }

    internal void RunUpdate()
    {
        if (!IsStarted)
        {
            IsStarted = true;
            Run(static c => c.Start(), nameof(Start));
            if (!IsOn)
                return;
        }
        Run(static c => c.Update(), nameof(Update));
    }

    internal void RunLateUpdate() => Run(static c => c.LateUpdate(), nameof(LateUpdate));

    /// <returns>False when the hook failed, which the log then tells.</returns>
    private bool Run(Action<Component> hook, string name)
    {
        try
        {
            hook(this);
            return true;
        }
        catch (Exception error)
        {
            Log.Error($"{GetType().Name}.{name} of {Object.Path} failed.", error);
            return false;
        }
    }

    private static bool Overrides(Type type, string method) =>
        type.GetMethod(method, BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public, [])
            ?.DeclaringType != typeof(Component);
}
