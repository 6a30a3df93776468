namespace Festival.Game.Crowd;

/// <summary>The soft shadows under all visitors and vehicles, drawn in one go.</summary>
public sealed class ActorShadowsManager : Component
{
    private static readonly Vector2 Person = new(0.44f);

    private BlobRenderer _blobs = null!;
    private bool _isShown;

    public void DirectDrawInit() => _blobs = Object.GetOrAddComponent<BlobRenderer>();

    public void Show(Vector3 position) => Show(position, Person);

    /// <param name="size">Half its length along x and z.</param>
    public void Show(Vector3 position, Vector2 size)
    {
        Restart();
        _blobs.Add(position, size);
    }

    /// <summary>All shadows of this frame are there.</summary>
    public void Tick()
    {
        Restart();
        _isShown = true;
    }

    private void Restart()
    {
        if (_isShown)
            _blobs.Clear();
        _isShown = false;
    }
}
