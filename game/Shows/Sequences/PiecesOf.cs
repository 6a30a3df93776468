namespace Festival.Game.Shows;

/// <summary>Set-pieces that belong to an area or facility, in its own coordinates.</summary>
public sealed class PiecesOf : Component
{
    public int DevZoneId;
    public int FacilityId;

    /// <summary>Moves them below their owner, who plays them from then on.</summary>
    public void Join(IEnumerable<DevZone> areas)
    {
        var area = areas.FirstOrDefault(area => area.DevZoneId == DevZoneId);
        Upgradable owner = (Upgradable?)area ?? areas.SelectMany(static area => area.FacilitieList).FirstOrDefault(facility => facility.FacilityId == FacilityId)
            ?? throw new InvalidOperationException($"{Object.Path} belongs to nothing on this map.");
        var controller = area != null ? owner.Object.GetOrAddComponent<ZoneSequence>() : owner.Object.GetOrAddComponent<FacilitySequenceController>();
        Object.SetParent(owner.Object);
        foreach (var piece in Object.Children)
            controller.Add(piece.GetComponent<FacilitySequence>() ?? throw new InvalidOperationException($"{piece.Path} is no set-piece."));
    }
}
