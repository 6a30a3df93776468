using System.Numerics;

namespace Festival.Engine;

internal sealed class TemplateNode
{
    public required string Name { get; init; }
    public required int Parent { get; init; }

    /// <summary>The index behind its last descendant.</summary>
    public int End { get; set; }

    public bool IsHidden { get; set; }

    /// <summary>Stands in a list to show how it will look.</summary>
    public bool IsSample { get; init; }

    public Vector3? Place { get; set; }
    public Vector3? Scale { get; set; }
    public Quaternion? Turn { get; set; }
    public List<TemplateComponent> Components { get; } = [];

    public SceneObject Create(SceneObject? parent, TemplateScope scope)
    {
        var made = new SceneObject(Name);
        if (IsHidden)
            made.SetActive(false);
        if (Place is { } place)
            made.LocalPosition = place;
        if (Scale is { } scale)
            made.LocalScale = scale;
        if (Turn is { } turn)
            made.LocalRotation = turn;
        foreach (var component in Components)
            component.AddTo(made, scope);
        if (parent != null)
            made.SetParent(parent);
        return made;
    }

    public void Bind(SceneObject made, SceneObject?[] objects)
    {
        for (int i = 0; i < Components.Count; i++)
            Components[i].Bind(made.Components[i], objects);
    }
}
