namespace Festival.Engine;

/// <summary>
/// Every list and grid of the game: makes only the cells that show, and uses them again for others.
/// The template names one cell, or several that <see cref="Show"/> chooses from.
/// </summary>
[TemplateElement("list")]
public sealed class VirtualList : ScrollView
{
    /// <summary>The template of its cells.</summary>
    public string? Item { get; set; }

    public int Count { get; private set; }

    /// <summary>The cells on screen, in order.</summary>
    public IReadOnlyList<SceneObject> Cells => [];

    /// <param name="fill">Writes everything that a cell shows: it may have been another one's before.</param>
    /// <param name="template">Names the template of each index, where cells differ.</param>
    public void Show(int count, Action<SceneObject, int> fill, Func<int, string>? template = null) => Count = count;

    /// <summary>The same, handing over a component of the cell.</summary>
    public void Show<T>(int count, Action<T, int> fill, Func<int, string>? template = null) where T : Component =>
        Show(count, (cell, index) => fill(cell.GetComponent<T>()!, index), template);

    /// <summary>Takes another count and fills all cells anew.</summary>
    /// <param name="keepPosition">Stay where the player has scrolled to, instead of returning to the start.</param>
    public void SetCount(int count, bool keepPosition = true) => Count = count;

    /// <summary>Fills the shown cells anew, where they stand.</summary>
    public void Refresh() { }

    public void Refresh(int index) { }

    /// <summary>The cell that shows an index now, or nothing.</summary>
    public SceneObject? CellAt(int index) => null;

    /// <summary>The index that a cell, or something on it, stands for; -1 when it is not of this list.</summary>
    public int IndexOf(SceneObject cell) => -1;

    /// <summary>The whole cell can be seen.</summary>
    public bool IsInView(int index) => false;

    /// <param name="offset">Leaves so much room before the cell.</param>
    public void ScrollToIndex(int index, float seconds = 0, float offset = 0, Ease ease = Ease.OutCubic) { }
}
