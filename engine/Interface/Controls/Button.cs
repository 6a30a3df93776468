namespace Festival.Engine;

/// <summary>Reports taps. Without <see cref="Interactable"/> it still keeps them from what lies below.</summary>
[TemplateElement("button", "layout=row")]
public class Button : Panel
{
    /// <summary>A press and a release on this button, with nothing in between that made it a drag.</summary>
    public event Action? Clicked;

    public bool Interactable { get; set; } = true;

    /// <summary>Taps it as the player would, if it is interactable.</summary>
    public void Click()
    {
        if (!Interactable)
            return;
        OnClicked();
        Clicked?.Invoke();
    }

    protected virtual void OnClicked() { }
}
