namespace Festival.Game.Shows;

/// <summary>Draws musicians into the pictures of pages.</summary>
public sealed class RTRecordingManager : Component
{
    public void Init() { }
}
