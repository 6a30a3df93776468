namespace Festival.Engine;

public abstract partial class Widget
{
    /// <summary>The name of its look in the theme. Changing it keeps the widget's own size and place.</summary>
    public string? Style
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            RefreshLook();
        }
    }

    /// <summary>A variant of its style, "selected" for "card:selected". A style without that variant stays as it is.</summary>
    public string? State
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            RefreshLook();
        }
    }

    internal Look? Look { get; private set; }

    private protected virtual void OnLookChanged(Look? before) { }

    private void RefreshLook()
    {
        var before = Look;
        Look = Style == null ? null : Theme.Current.Find(Style, State);
        OnLookChanged(before);
    }
}
