namespace Festival.Game.Crowd;

public enum InteractionPointType
{
    /// <summary>Where the thing itself happens, and takes time.</summary>
    Fixed,

    /// <summary>A place in the line before it, the head first.</summary>
    Queue,

    /// <summary>Where people stand about when the line is full.</summary>
    Area,
}

/// <summary>What is told to a place for a visitor, or to a whole row of them.</summary>
public abstract class InteractionPointSettings : Component
{
    public InteractionPointType Type;

    /// <summary>The level of its owner from which there is such a place.</summary>
    public int FromLevel;

    /// <summary>Movements to choose from while the place is used; none means standing about.</summary>
    public List<string> AnimGroupList = [];

    /// <summary>Stand right here and look ahead. Otherwise anywhere in the box.</summary>
    public bool IsExactPosition = true;

    /// <summary>Look anywhere, unless the place is exact. Otherwise more or less ahead.</summary>
    public bool IsRandomRotation = true;
    public Vector2 RandomRotationRange = new(-180, 180);
    public Vector2 RandomPositionBoxSize = Vector2.One;

    // The rest is for fixed places.
    public bool HideOnInteraction;
    public bool ShowInteractionProgressUI;
    public SceneObject? InteractionProgressUIPos;
    public bool AllowClickToSpeedUpInteraction;

    /// <summary>Where the visitor comes out again.</summary>
    public SceneObject? InteractionEndPosition;

    /// <summary>A seat that moves: the visitor goes along with the first of these that is switched on.</summary>
    public List<SceneObject> KeepRelativePositionTargetList = [];
}
