namespace Festival.Game.Guides;

/// <summary>The bright part of a darkened screen. It reaches around all that a guide talks about, and follows it.</summary>
public sealed class TutorialMaskArea : Component
{
    private readonly List<SceneObject> _targets = [];

    public void Add(SceneObject target)
    {
        _targets.Add(target);
        Object.SetActive(true);
        Follow();
    }

    public void Hide()
    {
        _targets.Clear();
        Object.SetActive(false);
    }

    protected override void LateUpdate() => Follow();

    private void Follow()
    {
        Rect? around = null;
        foreach (var target in _targets)
            if (target.IsAlive && TutorialUtility.GetWorldRect(target) is var rect)
                around = around is { } others ? others.Include(rect.Min).Include(rect.Max) : rect;
        if (around != null)
            TutorialUtility.SetWorldRect(Object.Widget!, around.Value);
    }
}
