namespace Festival.Game.Crowd;

/// <summary>A flight of the helicopter along the curve on the same object, in or out.</summary>
public sealed class HelicopterFlight : Component
{
    /// <summary>What flies.</summary>
    public SceneObject Helicopter = null!;
    public float Seconds = 4;
}
