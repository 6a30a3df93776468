namespace Festival.Game.Crowd;

/// <summary>Places and arrivals that belong to an area or facility, but are laid out on the map as a whole.</summary>
public sealed class PlacesOf : Component
{
    public int DevZoneId;
    public int FacilityId;

    /// <summary>Moves below its owner, who finds them there.</summary>
    public void Join(IEnumerable<DevZone> areas)
    {
        var owner = DevZoneId != 0 ? areas.FirstOrDefault(area => area.DevZoneId == DevZoneId)?.DevZoneTransform
            : areas.SelectMany(static area => area.FacilitieList).FirstOrDefault(facility => facility.FacilityId == FacilityId)?.Object;
        Object.SetParent(owner ?? throw new InvalidOperationException($"{Object.Path} belongs to nothing on this map."), keepWorldPlace: true);
    }
}
