using System.Numerics;

namespace Festival.Engine;

/// <summary>One game's interface: 1080 units wide and as high as the window's shape allows. Lays out, draws and takes the touches.</summary>
public sealed class CanvasRoot
{
    public const float Width = 1080, MinHeight = 1920, MaxHeight = 2340;

    public CanvasRoot()
    {
        Root = new SceneObject("Canvas", Session.Current.World.Persistent.Root);
        Root.AddComponent<Panel>();
    }

    public static CanvasRoot Current => Session.Current.Get<CanvasRoot>();

    public SceneObject Root { get; }
    public Vector2 Size { get; private set; } = new(Width, MaxHeight);

    /// <summary>Adds a layer that covers the canvas.</summary>
    public SceneObject AddLayer(string name, int sortingOrder)
    {
        var layer = new SceneObject(name);
        layer.AddComponent<Panel>().Anchor = Anchor.Fill;
        layer.AddComponent<Canvas>().SortingOrder = sortingOrder;
        layer.AddComponent<AlphaGroup>();
        layer.SetParent(Root);
        return layer;
    }
}
