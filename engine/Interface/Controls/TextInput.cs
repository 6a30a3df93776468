namespace Festival.Engine;

/// <summary>A line that the player writes. It takes only characters that the font can show.</summary>
[TemplateElement("input")]
public sealed class TextInput : Panel
{
    /// <summary>After every change by the player.</summary>
    public event Action<string>? Changed;

    /// <summary>Enter, or a tap elsewhere.</summary>
    public event Action<string>? Submitted;

    public string Value { get; set; } = "";
    public int MaxLength { get; set; } = 24;
    public bool IsFocused { get; private set; }

    public void Focus() => IsFocused = true;

    public void Blur()
    {
        if (!IsFocused)
            return;
        IsFocused = false;
        Submitted?.Invoke(Value);
    }

    internal void Type(string text)
    {
        Value += text;
        Changed?.Invoke(Value);
    }
}
