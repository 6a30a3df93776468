namespace Festival.Game.Gacha;

/// <summary>The stage on which a drawn musician steps out of the box.</summary>
public sealed class GachaBoxOpenController : Component
{
    public void Init() { }
}
