namespace Festival.Game.Shows;

/// <summary>The set-pieces of a facility: those play that fit the hour and whoever is there.</summary>
public class FacilitySequenceController : Component
{
    private readonly List<FacilitySequence> _pieces = [];

    private Upgradable Owner => field ??= GetComponent<Upgradable>()!;

    public void Add(FacilitySequence piece)
    {
        piece.Object.SetActive(false);
        _pieces.Add(piece);
    }

    public void Play(CinematicBitTag tags, CinematicTagMatchRule tagMatchRule)
    {
        foreach (var piece in _pieces)
            if (Owner.IsBuilt && piece.Fits(tags, tagMatchRule))
                piece.Appear(Owner.Level);
            else
                piece.Disappear();
    }

    public void Stop()
    {
        foreach (var piece in _pieces)
            piece.Disappear();
    }

    /// <summary>Plays those that fit, and leaves the others as they are.</summary>
    internal void Wake(CinematicBitTag tags, CinematicTagMatchRule tagMatchRule, List<FacilitySequence> woken)
    {
        if (!Owner.IsBuilt)
            return;
        foreach (var piece in _pieces)
            if (piece.Fits(tags, tagMatchRule))
            {
                piece.Appear(Owner.Level);
                woken.Add(piece);
            }
    }

    protected override void Awake() => this.Listen<DayNightChangeEvent>(OnDayNightChange);

    private void OnDayNightChange(DayNightChangeEvent e) => Owner.UpdateSequenceController();
}
