namespace Festival.Game.Guides;

/// <summary>Hides a part of the interface for a guide, shows it again when its time has come, and puts all back at the end.</summary>
public sealed class TutorialUiControl
{
    private readonly AlphaGroup _group;
    private readonly (float Alpha, bool BlocksTouches, bool IgnoreParentGroups) _before;
    private Tween? _fade;

    private TutorialUiControl(SceneObject target)
    {
        _group = target.GetOrAddComponent<AlphaGroup>();
        _before = (_group.Alpha, _group.BlocksTouches, _group.IgnoreParentGroups);
        (_group.BlocksTouches, _group.IgnoreParentGroups) = (false, true);
    }

    private static Dictionary<SceneObject, TutorialUiControl> Controls => Session.Current.Get<Controlled>().Controls;

    /// <summary>The same one for the same part until the guide ends.</summary>
    public static TutorialUiControl Of(SceneObject target) =>
        Controls.TryGetValue(target, out var known) ? known : Controls[target] = new(target);

    public static void ReleaseAll()
    {
        foreach (var control in Controls.Values)
            control.Release();
        Controls.Clear();
    }

    public void Hide()
    {
        _fade?.Kill();
        _group.Alpha = 0;
    }

    public void Show(float fadeTime)
    {
        _fade?.Kill();
        _fade = Tween.Float(_group.Alpha, 1, fadeTime, alpha => _group.Alpha = alpha, Ease.Linear, unscaled: true);
    }

    private void Release()
    {
        _fade?.Kill();
        (_group.Alpha, _group.BlocksTouches, _group.IgnoreParentGroups) = _before;
    }

    private sealed class Controlled
    {
        public readonly Dictionary<SceneObject, TutorialUiControl> Controls = [];
    }
}
