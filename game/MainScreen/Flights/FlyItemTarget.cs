namespace Festival.Game.MainScreen;

/// <summary>
/// Marks a place in a template where rewards land while it is shown. A counter counts what its icon shows; other places say
/// what belongs there.
/// </summary>
public sealed class FlyItemTarget : Component
{
    public List<FlyEffectsType> Kinds = [];

    private UIPage? _page;
    private Image? _icon;

    /// <summary>What flies to it ends here.</summary>
    public SceneObject Place => _icon?.Object ?? Object;

    /// <param name="picture">What flies looks like this.</param>
    public bool Takes(FlyEffectsType kind, string picture) =>
        _page is not { IsClosing: true } && (Kinds.Count > 0 ? Kinds.Contains(kind) : _icon?.Source == picture);

    protected override void OnEnable()
    {
        _page = Object.GetComponentInParent<UIPage>();
        _icon = Kinds.Count == 0 ? Object.GetComponentInChildren<Image>() : null;
        FlyItemTargets.Shown.Add(this);
    }

    protected override void OnDisable() => FlyItemTargets.Shown.Remove(this);
}
