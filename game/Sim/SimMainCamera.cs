namespace Festival.Game.Sim;

/// <summary>The camera over the map.</summary>
public sealed class SimMainCamera : Component
{
    public void Init() { }
    public void FocusCameraOnPosition(Vector3 position, float size) { }
}
