namespace Festival.Engine;

/// <summary>Takes its widget out of the drawing order of its parents and gives it a place of its own. Touches follow the same order.</summary>
public sealed class Canvas : Component
{
    public bool OverrideSorting { get; set; } = true;

    /// <summary>Higher ones lie above; equal ones as they stand in the tree.</summary>
    public int SortingOrder { get; set; }

    protected override void OnEnable() => Object.RequireWidget().Canvas = this;
    protected override void OnDisable() => Object.RequireWidget().Canvas = null;
}
