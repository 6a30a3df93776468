namespace Festival.Game.Presentation;

public enum CloseWorldUIType { All, Active, Hide }

// The elements over the map. Each kind has a pool, since visitors come and go by the hundred.
public sealed partial class UIManager
{
    private readonly Dictionary<WorldUIId, Stack<WorldUIElement>> _worldUIPools = [];

    /// <summary>Closed elements lie here: hundreds of them, which every drawing of the canvas would have to step over.</summary>
    private SceneObject _restingWorldUI = null!;

    /// <summary>Lies below all pages.</summary>
    public SceneObject WorldUICanvas { get; private set; } = null!;

    /// <param name="needFollowTransform">Off: it stays where the target stands now, and the offset does not count.</param>
    /// <returns>Null when there is no such element; the log says so.</returns>
    public WorldUIElement? OpenWorldUI(WorldUIId id, SceneObject showTransform, bool needAnim = true, bool needFollowTransform = true, Vector3 offset = default)
    {
        if (TakeWorldUI(id) is not { } element)
            return null;
        element.Init(id, needFollowTransform ? showTransform : null, needFollowTransform ? offset : showTransform.Position);
        element.IsOpen = true;
        element.Object.SetParent(WorldUICanvas);
        element.Object.SetActive(true);
        element.RunOpenBefore();
        Arrive(element, needAnim, element.Supersede()).Forget();
        return element;
    }

    /// <summary>Closing an element twice does nothing more: it may serve somebody else by then.</summary>
    public void CloseWorldUI(WorldUIElement element, bool needAnim = true)
    {
        if (element.IsOpen)
            Close(element, needAnim).Forget();
    }

    /// <summary>Closes all elements of a kind.</summary>
    /// <param name="closeWorldUIType"><see cref="CloseWorldUIType.Active"/> closes those on hidden objects as well.</param>
    public void CloseWorldCanvasChildenUIElement<T>(CloseWorldUIType closeWorldUIType = CloseWorldUIType.All, bool needAnim = true) where T : WorldUIElement
    {
        foreach (var element in WorldUICanvas.GetComponentsInChildren<T>(includeInactive: closeWorldUIType == CloseWorldUIType.Active))
            CloseWorldUI(element, needAnim);
    }

    private static async Task Arrive(WorldUIElement element, bool needAnim, CancellationToken cancel)
    {
        if (!needAnim || await element.Animate(isClosing: false, cancel))
            element.RunOpenAfter();
    }

    private async Task Close(WorldUIElement element, bool needAnim)
    {
        element.IsOpen = false;
        var cancel = element.Supersede();
        element.RunCloseBefore();
        if (needAnim)
            await element.Animate(isClosing: true, cancel);
        element.RunCloseAfter();
        if (GameUtility.IsApplicationQuit || !element.Exists())
            return;
        element.Object.SetActive(false);
        element.Object.SetParent(_restingWorldUI);
        // Its target would keep a map in memory that the player has left.
        element.Init(element.ID, target: null, place: default);
        _worldUIPools[element.ID].Push(element);
    }

    private WorldUIElement? TakeWorldUI(WorldUIId id)
    {
        if (!_worldUIPools.TryGetValue(id, out var pool))
            _worldUIPools[id] = pool = [];
        if (pool.TryPop(out var known))
            return known;
        if (Assets.Load<Template>(id.ToString()) is not { } template)
        {
            Log.Error($"There is no template of the map element {id}.");
            return null;
        }
        var made = template.Create();
        made.SetActive(false);
        return made.GetComponent<WorldUIElement>() ?? throw new InvalidOperationException($"The template {id} has no {nameof(WorldUIElement)}.");
    }
}
