/*
 * Supplies the facilities of a single type to the base class, which does the choosing.
 */
namespace Festival.Game.Crowd;

/// <summary>All facilities of a type.</summary>
public sealed class CrowdFlowNode_Facility : CrowdFlowNode_Facilities
{
    public FacilityType Type;

    protected override void CollectFacilities() => Add(SimManager.Instance.FacilitiesOf(Type));

    protected override void OnRefused(CrowdActor actor)
    {
        // Only a ticket booth shows the disappointment, and not while visitors are being spawned.
        if (Type == FacilityType.TicketBooth && !IsSpawning)
            actor.PopCrowdEmojiBubble(CrowdEmojiEmojiType.TicketFail);
    }
}
