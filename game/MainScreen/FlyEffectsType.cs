namespace Festival.Game.MainScreen;

/// <summary>What flies to its counter.</summary>
public enum FlyEffectsType
{
    Cash,
    Diamond,
}
