namespace Festival.Game.MainScreen;

/// <summary>Lets every reward fly to its counter.</summary>
public sealed class FlyItemHelper : Component
{
    public void Init() { }
}
