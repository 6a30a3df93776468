namespace Festival.Game.Sim;

/// <summary>Something inside an area that visitors use or look at.</summary>
public sealed class Facility : Component
{
    public DevZone OwnerDevZone = null!;
    public int FacilityId;
}
