namespace Festival.Game.Shows;

/// <summary>The animated set-pieces of a facility.</summary>
public sealed class FacilitySequenceController : Component
{
    public void Play(CinematicBitTag tags, CinematicTagMatchRule tagMatchRule) { }
}
