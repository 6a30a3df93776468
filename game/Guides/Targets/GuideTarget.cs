using System.Diagnostics.CodeAnalysis;

namespace Festival.Game.Guides;

/// <summary>Lets guides find its object by a name. Of two with the same name the later one counts.</summary>
/// <typeparam name="TKind">Each kind has names of its own.</typeparam>
public abstract class GuideTarget<TKind> : Component
{
    public string Id = "";

    /// <summary>Has no name until code gives it one: for rows of lists, and for what stands there several times.</summary>
    public bool IsDynamic;

    private static Dictionary<string, SceneObject> UiRefs => Session.Current.Get<Registry>().UiRefs;

    /// <param name="id">Replaces the one of the template for good.</param>
    public void RegisterId(string? id = null)
    {
        if (!string.IsNullOrEmpty(id))
            Id = id;
        if (Id != "")
            UiRefs[Id] = Object;
    }

    public static void UnRegisterId(string id) => UiRefs.Remove(id);

    /// <returns>False when it was never on screen, or has been destroyed.</returns>
    public static bool TryFind(string id, [NotNullWhen(true)] out SceneObject? target) => UiRefs.TryGetValue(id, out target) && target.IsAlive;

    protected override void Awake()
    {
        if (!IsDynamic)
            RegisterId();
    }

    protected override void OnDestroy()
    {
        if (UiRefs.GetValueOrDefault(Id) == Object)
            UnRegisterId(Id);
    }

    private sealed class Registry
    {
        public readonly Dictionary<string, SceneObject> UiRefs = [];
    }
}
