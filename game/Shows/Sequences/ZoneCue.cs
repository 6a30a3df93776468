namespace Festival.Game.Shows;

/// <summary>Wakes the set-pieces of the stage itself: flames, screens, lights.</summary>
public sealed class ZoneCue : Cue
{
    public CinematicBitTag UsedBitTags = CinematicBitTag.HighOnShow;

    private ZoneSequence? _zone;

    protected override void Prepare(Timeline line) => _zone = line.Object.GetComponentInParent<ZoneSequence>();
    protected override void Begin(Timeline line) => _zone?.OnInteractivePlay(UsedBitTags, CinematicTagMatchRule.MatchAll);
    protected override void End(Timeline line) => _zone?.OnInteractiveStop();
}
