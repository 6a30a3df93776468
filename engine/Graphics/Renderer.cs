namespace Festival.Engine;

/// <summary>Something that cameras see. It draws itself into the pass of each camera that shows its object's layer.</summary>
public abstract class Renderer : Component
{
    /// <summary>Lower ones are drawn first: solid things at 0, what lies on them or shines through the air after.</summary>
    public virtual int Order => 0;

    public abstract void Draw(RenderPass pass, in CameraView view);

    protected override void OnEnable() => Session.Current.Get<Cameras>().Add(this);
    protected override void OnDisable() => Session.Current.Get<Cameras>().Remove(this);
}
