namespace Festival.Game.Crowd;

public enum EntranceRangeType { Box, Sphere }

/// <summary>Ground on which visitors stand about for a while.</summary>
public sealed class EntranceRange : Component
{
    public EntranceRangeType Type;

    /// <summary>To the east and to the south.</summary>
    public Vector2 BoxSize = Vector2.One;
    public float SphereRadius = 1;

    public string EntranceRangeGroupId => Name;
}
