using System.Numerics;

namespace Festival.Engine;

/// <summary>Something in a hand, on a foot or on the head.</summary>
public sealed class HoldCue : Cue
{
    /// <summary>A part of the figure.</summary>
    public string Slot = "head";

    [ContentName("model")]
    public string Item = "";

    public Vector3 Place, Turn;
    public float Scale = 1;

    private SceneObject[] _items = [];

    protected internal override void Prepare(Timeline line) => _items = Array.ConvertAll(Targets, Make);

    protected internal override void Begin(Timeline line) => Show(true);
    protected internal override void End(Timeline line) => Show(false);

    private SceneObject Make(CueTarget target)
    {
        var item = new SceneObject(Item) { LocalPosition = Place, LocalRotation = CueTarget.Rotation(Turn), LocalScale = new(Scale), Layer = target.Object.Layer };
        item.AddComponent<MeshRenderer>().Model = Item;
        item.SetActive(false);
        item.SetParent(target.Figure?.FindSlot(Slot) ?? target.Object);
        return item;
    }

    private void Show(bool isShown)
    {
        foreach (var item in _items)
            item.SetActive(isShown);
    }
}
