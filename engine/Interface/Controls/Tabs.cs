namespace Festival.Engine;

/// <summary>A row of buttons of which one is chosen; that one wears the state "selected".</summary>
[TemplateElement("tabs", "layout=row")]
public sealed class Tabs : Panel
{
    /// <summary>The player chose another tab.</summary>
    public event Action<int>? Changed;

    public int Selected { get; private set; } = -1;

    protected override void Awake()
    {
        if (Selected < 0)
            Selected = Object.Children.Where(child => child.Widget is Button).ToList().FindIndex(child => child.Widget!.State == "selected");
    }

    /// <summary>Shows a choice without reporting it.</summary>
    public void Select(int index)
    {
        Selected = index;
        int place = 0;
        foreach (var child in Object.Children)
            if (child.Widget is Button button)
                button.State = place++ == index ? "selected" : null;
    }

    internal void Choose(Button chosen)
    {
        int place = 0;
        foreach (var child in Object.Children)
        {
            if (child.Widget == chosen)
                break;
            place += child.Widget is Button ? 1 : 0;
        }
        if (place == Selected)
            return;
        Select(place);
        Changed?.Invoke(place);
    }
}
