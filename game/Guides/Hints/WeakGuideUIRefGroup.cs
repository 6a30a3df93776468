using System.Diagnostics.CodeAnalysis;

namespace Festival.Game.Guides;

/// <summary>One of several things of which a soft hint points at the first that can be seen.</summary>
public sealed class WeakGuideUIRefGroup : Component
{
    public string GroupId = "";

    /// <summary>Joins no group until code names one.</summary>
    public bool IsDynamic;

    private static Dictionary<string, List<SceneObject>> GroupRefs => Session.Current.Get<Registry>().GroupRefs;

    public static bool TryFind(string id, [NotNullWhen(true)] out SceneObject? target) =>
        (target = GroupRefs.GetValueOrDefault(id)?.Find(static member => member is { IsAlive: true, IsActive: true })) != null;

    public void RegisterId(string? id = null)
    {
        if (!string.IsNullOrEmpty(id))
            GroupId = id;
        if (GroupId == "")
            return;
        if (!GroupRefs.TryGetValue(GroupId, out var group))
            GroupRefs[GroupId] = group = [];
        group.Add(Object);
    }

    protected override void Awake()
    {
        if (!IsDynamic)
            RegisterId();
    }

    protected override void OnDestroy() => GroupRefs.GetValueOrDefault(GroupId)?.Remove(Object);

    private sealed class Registry
    {
        public readonly Dictionary<string, List<SceneObject>> GroupRefs = [];
    }
}
