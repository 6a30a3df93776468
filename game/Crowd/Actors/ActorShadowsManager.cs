namespace Festival.Game.Crowd;

/// <summary>The soft shadows under all visitors, drawn as one mesh.</summary>
public sealed class ActorShadowsManager : Component
{
    public void DirectDrawInit() { }
    public void Tick() { }
}
