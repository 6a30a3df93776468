namespace Festival.Engine;

/// <summary>A switch. Wears the state "selected" while it is on, and shows its part "on" or its part "off".</summary>
[TemplateElement("toggle", "layout=row")]
public sealed class Toggle : Button
{
    private bool _isOn;

    /// <summary>The player, or the game by <see cref="IsOn"/>, switched it.</summary>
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
        Show();
    }

    protected override void Awake() => Show();

    protected override void OnClicked() => IsOn = !IsOn;

    private void Show()
    {
        State = _isOn ? "selected" : null;
        Object.Find("on")?.SetActive(_isOn);
        Object.Find("off")?.SetActive(!_isOn);
    }
}
