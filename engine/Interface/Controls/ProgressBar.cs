namespace Festival.Engine;

/// <summary>A track that fills from the left.</summary>
public class ProgressBar : Panel
{
    /// <summary>From 0 to 1.</summary>
    public float Value { get; set => field = Math.Clamp(value, 0, 1); }

    /// <summary>The style of the filled part.</summary>
    public string Bar { get; set; } = "bar";
}
