namespace Festival.Game.TalentShow;

/// <summary>What one musician does on its place in the talent show, again and again. It runs on real time, like the show.</summary>
public sealed class TheVocalActorSequence : Timeline
{
    /// <summary>So far from his place a musician leaves behind what stands on the floor.</summary>
    private const float Away = 0.05f;

    private MusicianActor? _actor;

    public TheVocalActorSequence() => (Loops, IsUnscaled) = (true, true);

    /// <param name="actor">Stands on its place at 0 0 0.</param>
    public void BindActorOnTrack(MusicianActor actor)
    {
        _actor = actor;
        Bind("1", actor.Object);
    }

    protected override void LateUpdate()
    {
        if (_actor.Exists())
            _actor.Figure.ShowsThings = _actor.Object.LocalPosition.Length() < Away;
    }
}
