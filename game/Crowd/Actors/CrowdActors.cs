namespace Festival.Game.Crowd;

/// <summary>All visitors of one game, and what they share.</summary>
internal sealed class CrowdActors
{
    public readonly List<CrowdActor> All = [];
    public readonly List<CrowdActor> Moving = [];
    public readonly Stack<CrowdActor> Free = [];
    public readonly PathFinder PathFinder = new();

    /// <summary>Under which they stay from map to map.</summary>
    public SceneObject? Container;
    public int Created;

    public static CrowdActors Current => Session.Current.Get<CrowdActors>();
}
