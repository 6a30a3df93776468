namespace Festival.Engine;

/// <summary>A switch. Wears the state "selected" while it is on.</summary>
[TemplateElement("toggle", "layout=row")]
public sealed class Toggle : Button
{
    private bool _isOn;

    public event Action<bool>? Changed;

    public new bool IsOn
    {
        get => _isOn;
        set
        {
            if (_isOn == value)
                return;
            SetIsOnQuietly(value);
            Changed?.Invoke(value);
        }
    }

    /// <summary>Shows a state that is already known, without reporting it.</summary>
    public void SetIsOnQuietly(bool isOn)
    {
        _isOn = isOn;
        State = isOn ? "selected" : null;
    }

    protected override void OnClicked() => IsOn = !IsOn;
}
