namespace Festival.Engine;

/// <summary>A row of buttons of which one is chosen; that one wears the state "selected".</summary>
[TemplateElement("tabs", "layout=row")]
public sealed class Tabs : Panel
{
    /// <summary>The player chose another tab.</summary>
    public event Action<int>? Changed;

    public int Selected { get; private set; } = -1;

    /// <summary>Shows a choice without reporting it.</summary>
    public void Select(int index) => Selected = index;

    internal void Choose(int index)
    {
        if (index == Selected)
            return;
        Select(index);
        Changed?.Invoke(index);
    }
}
