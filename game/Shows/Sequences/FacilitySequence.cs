namespace Festival.Game.Shows;

/// <summary>A set-piece of an area or facility: something small that moves. It plays for as long as it is switched on.</summary>
public sealed class FacilitySequence : Timeline
{
    /// <summary>The levels from which the looks of buildings change, and their pieces move with them.</summary>
    private const int SecondLook = 4, ThirdLook = 8;

    /// <summary>Seconds by which neighbours may be apart, so that they don't move as one.</summary>
    private const float Apart = 7;

    /// <summary>When it is played.</summary>
    public CinematicBitTag CinematicBitTags;

    /// <summary>Where it stands at each look of its building, or at all of them.</summary>
    public Spline? Places;

    private Effect? _effect;

    public FacilitySequence() => AutoPlay = true;

    /// <summary>Short for a single clip that never ends.</summary>
    [ContentName("clip")]
    public string Clip { set => Cues.Add(new PlayCue { Clip = value }); }

    public bool Fits(CinematicBitTag tags, CinematicTagMatchRule rule) => rule switch
    {
        CinematicTagMatchRule.Strict => CinematicBitTags == tags,
        CinematicTagMatchRule.MatchOne => (CinematicBitTags & tags) != 0,
        CinematicTagMatchRule.MatchAll => (tags & ~CinematicBitTags) == 0,
        _ => throw new ArgumentOutOfRangeException(nameof(rule), rule, "tagMatchRule"),
    };

    /// <param name="level">Of its building.</param>
    public void Appear(int level)
    {
        if (Places is { Knots: var knots })
            Object.LocalPosition = knots[Math.Min(knots.Length - 1, level >= ThirdLook ? 2 : level >= SecondLook ? 1 : 0)];
        if (_effect is { IsPlaying: true })
            return;
        (_effect ??= Effect.Of(Object)).Play();
    }

    /// <summary>What is in the air lives on.</summary>
    public void Disappear()
    {
        if (_effect is { IsPlaying: true })
            _effect.Stop();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        var place = Object.Position;
        MoveTo(MathF.Abs(place.X * 1.7f + place.Z) % Apart);
    }
}
