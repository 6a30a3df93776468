namespace Festival.Game.Sim;

/// <summary>The part of the map that the camera frames.</summary>
public sealed class SimMainCameraFocusBox : Component
{
    public Bounds Bounds => new(Object.Position - Vector3.One, Object.Position + Vector3.One);
}
