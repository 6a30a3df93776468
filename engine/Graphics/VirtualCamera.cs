namespace Festival.Engine;

/// <summary>A place to look from. Among the active ones the highest priority leads; of equals, the one switched on last.</summary>
public sealed class VirtualCamera : Component
{
    public int Priority;
    public float Size = 10;
    public float FieldOfView = 40;
    /// <summary>The shapes that a picture from here may have: see <see cref="Camera.MinAspect"/>.</summary>
    public float MinAspect = Screen.MinAspect, MaxAspect = Screen.MaxAspect;

    protected override void OnEnable() => Session.Current.Get<Cameras>().Add(this);
    protected override void OnDisable() => Session.Current.Get<Cameras>().Remove(this);
}
