namespace Festival.Game.Sim;

/// <summary>The part of the map that the camera frames.</summary>
public sealed class SimMainCameraFocusBox : Component;
