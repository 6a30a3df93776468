namespace Festival.Game.Shows;

/// <summary>The animated set-pieces of an area.</summary>
public sealed class ZoneSequence : Component
{
    public void Play(CinematicBitTag tags, CinematicTagMatchRule tagMatchRule) { }
    public void Stop() { }
}
