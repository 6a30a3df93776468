namespace Festival.Game.Framework;

public static class SceneObjectExtensions
{
    /// <summary>Calls back so often while the object is shown.</summary>
    public static void RefreshEvery(this SceneObject sceneObject, float seconds, Action refresh)
    {
        var clock = sceneObject.GetOrAddComponent<UIRefresh>();
        (clock.Duration, clock.Callback) = (seconds, refresh);
    }

    /// <summary>Hears of something while the object is switched on. Said once, in Awake.</summary>
    public static void Listen<T>(this Component component, Action<T> handler) where T : struct =>
        component.Object.GetOrAddComponent<MessageListener>().Add(handler);

    /// <summary>The first object whose name contains the text: this one, then what is below it, depth first, inactive ones included.</summary>
    public static SceneObject? FindFirstChildWithNameRecursive(this SceneObject? parent, string name)
    {
        if (!parent.Exists())
            return null;
        if (parent.Name.Contains(name, StringComparison.Ordinal))
            return parent;
        for (int i = 0; i < parent.Children.Count; i++)
            if (parent.Children[i].FindFirstChildWithNameRecursive(name) is { } found)
                return found;
        return null;
    }
}
