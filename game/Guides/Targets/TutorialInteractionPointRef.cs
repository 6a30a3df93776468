namespace Festival.Game.Guides;

/// <summary>Puts a place for visitors into a group that guides can close and open again.</summary>
public sealed class TutorialInteractionPointRef : Component
{
    public string GroupId = "";

    private static Dictionary<string, List<InteractionPoint>> Refs => Session.Current.Get<Registry>().Refs;

    /// <summary>The places of the open map.</summary>
    public static List<InteractionPoint> Find(string groupId)
    {
        if (!Refs.TryGetValue(groupId, out var group))
            throw new KeyNotFoundException($"找不到交互点组: {groupId}");
        group.RemoveAll(static point => !point.IsAlive);
        return group;
    }

    protected override void Awake()
    {
        if (!Refs.TryGetValue(GroupId, out var group))
            Refs[GroupId] = group = [];
        group.Add(GetComponent<InteractionPoint>() ?? throw new InvalidOperationException($"{Object.Path} is no place for visitors."));
    }

    private sealed class Registry
    {
        public readonly Dictionary<string, List<InteractionPoint>> Refs = [];
    }
}
