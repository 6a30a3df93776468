namespace Festival.Game.Crowd;

/// <summary>A vehicle's door.</summary>
public readonly record struct VehicleSpawnLocation(Vector3 Position, Quaternion Rotation);
