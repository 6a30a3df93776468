namespace Festival.Game.Sim;

/// <summary>The camera over the map.</summary>
public sealed class SimMainCamera : Component
{
    public bool isDisableInput;

    public bool DisableMoves { get; set; }

    public void Init() { }
    public void FocusCameraOnPosition(Vector3 position, float size) { }
}
