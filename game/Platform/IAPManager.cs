namespace Festival.Game.Platform;

/// <summary>Purchases. This build charges nobody.</summary>
public sealed class IAPManager : Component
{
    public void InitIap() { }
}
