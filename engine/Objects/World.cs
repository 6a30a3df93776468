namespace Festival.Engine;

/// <summary>All objects of one game: its scenes, and the steps of their components.</summary>
public sealed class World
{
    private readonly List<Component?> _updates = [];
    private readonly List<Component?> _lateUpdates = [];
    private readonly List<Scene> _scenes = [];

    internal World() => Persistent = new Scene("Persistent");

    /// <summary>What stands here survives every change of scene.</summary>
    public Scene Persistent { get; }

    public IReadOnlyList<Scene> Scenes => _scenes;

    public Scene AddScene(string name)
    {
        var scene = new Scene(name);
        _scenes.Add(scene);
        return scene;
    }

    public void Remove(Scene scene)
    {
        if (_scenes.Remove(scene))
            scene.Root.Destroy();
    }

    internal void Clear()
    {
        for (int i = _scenes.Count - 1; i >= 0; i--)
            Remove(_scenes[i]);
        Persistent.Root.Destroy();
    }

    internal void AddSteps(Component component)
    {
        var (update, lateUpdate) = component.StepHooks;
        if (update)
        {
            component.UpdateSlot = _updates.Count;
            _updates.Add(component);
        }
        if (lateUpdate)
        {
            component.LateUpdateSlot = _lateUpdates.Count;
            _lateUpdates.Add(component);
        }
    }

    internal void RemoveSteps(Component component)
    {
        if (component.UpdateSlot >= 0)
            _updates[component.UpdateSlot] = null;
        if (component.LateUpdateSlot >= 0)
            _lateUpdates[component.LateUpdateSlot] = null;
        component.UpdateSlot = component.LateUpdateSlot = -1;
    }

    internal void RunUpdates()
    {
        Compact(_updates, static (component, slot) => component.UpdateSlot = slot);
        // What is switched on during the walk takes its first step in the next frame.
        int count = _updates.Count;
        for (int i = 0; i < count; i++)
            _updates[i]?.RunUpdate();
    }

    internal void RunLateUpdates()
    {
        Compact(_lateUpdates, static (component, slot) => component.LateUpdateSlot = slot);
        int count = _lateUpdates.Count;
        for (int i = 0; i < count; i++)
            _lateUpdates[i]?.RunLateUpdate();
    }

    private static void Compact(List<Component?> steps, Action<Component, int> place)
    {
        int kept = 0;
        for (int i = 0; i < steps.Count; i++)
        {
            if (steps[i] is not { } component)
                continue;
            if (kept != i)
            {
                steps[kept] = component;
                place(component, kept);
            }
            kept++;
        }
        steps.RemoveRange(kept, steps.Count - kept);
    }
}
