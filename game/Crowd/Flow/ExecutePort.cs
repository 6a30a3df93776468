using System.Text.Json.Serialization;

namespace Festival.Game.Crowd;

public enum ExecutePortType
{
    /// <summary>Tried where it stands in the list.</summary>
    Sequence,

    /// <summary>Takes turns by chance with its neighbours of the same type.</summary>
    Random,

    /// <summary>The same, but the heavier ones tend to come first.</summary>
    WeightRandom,
}

/// <summary>One of the ways on from a step of the flow graph.</summary>
public sealed class ExecutePort
{
    public ExecutePortType Type;
    public float Weight = 1;

    /// <summary>The name of the next step.</summary>
    public string To = "";

    [JsonIgnore] public CrowdFlowNode? Node;
}
