namespace Festival.Game.Crowd;

/// <summary>All visitors of one game, and what they share.</summary>
internal sealed class CrowdActors
{
    public readonly List<CrowdActor> All = [];
    public readonly List<CrowdActor> Moving = [];
    public readonly Stack<CrowdActor> Free = [];
    public readonly PathFinder PathFinder = new();
    public readonly WalkerSpacing Spacing = new();

    private readonly Dictionary<string, CrowdModel?> _models = [];

    /// <summary>Under which they stay from map to map.</summary>
    public SceneObject? Container;
    public int Created;

    public static CrowdActors Current => Session.Current.Get<CrowdActors>();

    /// <summary>Somebody new arrives every few moments: no looking at files for each of them.</summary>
    public CrowdModel? FindModel(string address)
    {
        if (!_models.TryGetValue(address, out var model))
            _models[address] = model = Assets.Load<CrowdModel>(address);
        return model;
    }
}
