namespace Festival.Engine;

/// <summary>A track whose value the player drags.</summary>
[TemplateElement("slider", "style=track")]
public sealed class Slider : ProgressBar
{
    public event Action<float>? Changed;

    /// <summary>Shows a value that is already known, without reporting it.</summary>
    public void SetValueQuietly(float value) => Value = value;

    internal void Drag(float value)
    {
        float before = Value;
        Value = value;
        if (Value != before)
            Changed?.Invoke(Value);
    }
}
