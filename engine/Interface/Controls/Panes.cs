namespace Festival.Engine;

/// <summary>
/// Parts of a page of which a slim window shows one at a time, while they stand side by side in a wide one. They are the
/// children that fill its object; with &lt;WhenWide /&gt; each says how much of the row it takes.
/// </summary>
public sealed class Panes : Component
{
    private readonly List<Widget> _panes = [];
    private SceneObject? _chosen;

    /// <summary>Others are to be seen now, also because the window has another shape.</summary>
    public event Action? Changed;

    public bool AreAllShown => Session.Current.Screen.IsWide;

    public void Show(SceneObject pane)
    {
        _chosen = pane;
        Place();
    }

    protected override void Awake()
    {
        foreach (var child in Object.Children)
            if (child.Widget is { Anchor: Anchor.Fill } pane)
                _panes.Add(pane);
        // Until somebody chooses: the one that the template shows.
        _chosen ??= _panes.Find(static pane => pane.Object.ActiveSelf)?.Object;
        (Object.Widget!.Layout, Object.Widget.Align) = (Arrangement.Row, Align.Stretch);
    }

    protected override void OnEnable()
    {
        Session.Current.Screen.Resized += Place;
        Place();
    }

    protected override void OnDisable() => Session.Current.Screen.Resized -= Place;

    private void Place()
    {
        foreach (var pane in _panes)
        {
            pane.Anchor = AreAllShown ? Anchor.None : Anchor.Fill;
            pane.SetActive(AreAllShown || pane.Object == _chosen);
        }
        Changed?.Invoke();
    }
}
