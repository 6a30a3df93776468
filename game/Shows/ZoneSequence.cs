namespace Festival.Game.Shows;

/// <summary>The set-pieces of an area. On a stage, shows also wake those of its facilities.</summary>
public sealed class ZoneSequence : FacilitySequenceController
{
    private readonly List<FacilitySequence> _playingInteractiveSeqs = [];

    /// <summary>While there is a show, facilities leave their pieces to it.</summary>
    public bool IsOnShow
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            foreach (var facility in GetComponent<DevZone>()!.FacilitieList)
                if (value)
                    facility.GetComponent<FacilitySequenceController>()?.Stop();
                else
                    facility.UpdateSequenceController();
        }
    }

    /// <summary>A cue of a show lets the pieces that fit take part.</summary>
    public void OnInteractivePlay(CinematicBitTag tags, CinematicTagMatchRule tagMatchRule)
    {
        OnInteractiveStop();
        foreach (var facility in GetComponent<DevZone>()!.FacilitieList)
            facility.GetComponent<FacilitySequenceController>()?.Wake(tags, tagMatchRule, _playingInteractiveSeqs);
        Wake(tags, tagMatchRule, _playingInteractiveSeqs);
    }

    public void OnInteractiveStop()
    {
        foreach (var piece in _playingInteractiveSeqs)
            piece.Disappear();
        _playingInteractiveSeqs.Clear();
    }
}
