namespace Festival.Engine;

/// <summary>Fades its widget with all that stands in it, and decides whether all of that accepts input.</summary>
public sealed class AlphaGroup : Component
{
    public float Alpha { get; set; } = 1;

    /// <summary>What refuses input still keeps touches from what lies below it.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>False lets touches fall through everything in it.</summary>
    public bool BlocksTouches { get; set; } = true;

    /// <summary>Accepts input even in a group that refuses it.</summary>
    public bool IgnoreParentGroups { get; set; }

    protected override void OnEnable() => Object.RequireWidget().Group = this;
    protected override void OnDisable() => Object.RequireWidget().Group = null;
}
