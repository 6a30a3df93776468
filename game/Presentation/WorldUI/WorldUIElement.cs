namespace Festival.Game.Presentation;

/// <summary>A small element of the interface that stands over the map: a bubble, a gauge, a countdown.</summary>
public abstract class WorldUIElement : UIObject
{
    public WorldUIId ID { get; private set; }

    /// <summary>What it follows; null when it was placed once.</summary>
    public SceneObject? transFollowTarget => Anchor.Target;

    /// <summary>How far it stands from its target.</summary>
    public Vector3 offset
    {
        get => Anchor.Place;
        set => Anchor.Place = value;
    }

    internal bool IsOpen { get; set; }

    private WorldAnchor Anchor => Object.GetOrAddComponent<WorldAnchor>();

    internal void Init(WorldUIId id, SceneObject? target, Vector3 place)
    {
        ID = id;
        var anchor = Anchor;
        (anchor.Camera, anchor.Target, anchor.Place) = (App.Instance.MainCamera, target, place);
    }
}
