namespace Festival.Engine;

public abstract partial class Widget
{
    /// <summary>The name of its look in the theme. Changing it keeps the widget's own size and place.</summary>
    public string? Style { get; set => ChangeLook(ref field, value); }

    /// <summary>A variant of its style, "selected" for "card:selected". A style without that variant stays as it is.</summary>
    public string? State { get; set => ChangeLook(ref field, value); }

    internal Look? Look { get; private set; }

    private protected virtual void OnLookChanged(Look? before) { }

    private void ChangeLook(ref string? field, string? value)
    {
        if (field == value)
            return;
        field = value;
        var before = Look;
        Look = Style == null ? null : Theme.Current.Find(Style, State);
        OnLookChanged(before);
    }
}
