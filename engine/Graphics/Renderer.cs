namespace Festival.Engine;

/// <summary>Something that cameras see. It draws itself into the pass of each camera that shows its object's layer.</summary>
public abstract class Renderer : Component
{
    /// <summary>Lower ones are drawn first: solid things at 0, what lies on them or shines through the air after.</summary>
    public virtual int Order => RendererOrder.Solid;

    public abstract void Draw(RenderPass pass, in CameraView view);

    protected override void OnEnable() => Session.Current.Get<Cameras>().Add(this);
    protected override void OnDisable() => Session.Current.Get<Cameras>().Remove(this);
}

/// <summary>The usual places of renderers within a camera's picture.</summary>
public static class RendererOrder
{
    public const int Solid = 0;
    /// <summary>Soft shadows on the ground, before those who throw them.</summary>
    public const int Blob = 100;
    public const int Crowd = 200;
    public const int Transparent = 300;
    public const int Glow = 400;
}
