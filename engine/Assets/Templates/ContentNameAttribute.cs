namespace Festival.Engine;

/// <summary>The member names something of the content, "sprite", "text", "motion"...: the content build checks that it is there.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class ContentNameAttribute(string kind) : Attribute
{
    public string Kind { get; } = kind;
}
