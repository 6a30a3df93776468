/*
 * Keeps the facilities of a step in two lists, those in the hall and those elsewhere, and finds
 * visitors a place in them. A subclass names the facilities through CollectFacilities, which calls
 * Add. TryEnter tries the places outside the hall first, then the seats, and reports a refusal to
 * OnRefused.
 */
using System.Text.Json.Serialization;

namespace Festival.Game.Crowd;

/// <summary>Facilities of one or several types. Those that stand in the hall are seats for people who wait for a show.</summary>
public abstract class CrowdFlowNode_Facilities : CrowdFlowNode_Place
{
    private bool _hasInteractionPoint;

    [JsonIgnore] public List<Facility> FacilityList { get; } = [];
    [JsonIgnore] public List<Facility> FacilityList_Waiting { get; } = [];

    protected override int Capacity => CapacityOf(FacilityList) + CapacityOf(FacilityList_Waiting);

    public override void Init()
    {
        base.Init();
        FacilityList.Clear();
        FacilityList_Waiting.Clear();
        // Reset before collecting, since Add can only switch it on; otherwise the value of the
        // previous map would stay.
        _hasInteractionPoint = false;
        CollectFacilities();
    }

    public override bool TryEnter(CrowdActor actor)
    {
        // Facilities without places are only a passage: they need at least one facility to exist,
        // and take nobody during spawning.
        if (!_hasInteractionPoint)
            return FacilityList.Count + FacilityList_Waiting.Count > 0 && !IsSpawning && PassOn(actor);
        if (TryChoose(FacilityList, ActorInteractionList, actor))
            return true;
        if (!TryChoose(FacilityList_Waiting, ActorInteractionList_Waiting, actor))
        {
            OnRefused(actor);
            return false;
        }
        // Only a seat in the hall gets this far, and people put there by spawning don't count
        // towards the deed.
        if (!IsSpawning)
            MessageSystem.Send(new DeedEvent(Deed.CustomerNumberInSquareReach));
        return true;
    }

    protected abstract void CollectFacilities();
    protected virtual void OnRefused(CrowdActor actor) { }

    protected void Add(IReadOnlyList<Facility> facilities)
    {
        _hasInteractionPoint |= MarkPlaces(facilities);
        foreach (var facility in facilities)
            (facility.OwnerDevZone.Info.Type == DevZoneType.Waiting ? FacilityList_Waiting : FacilityList).Add(facility);
    }

    protected override void OnWaitOver(CrowdActorAi_Interaction ai)
    {
        var actor = ai.Owner;
        // If nobody takes him he stays seated and the mark isn't set.
        if (PassOn(actor))
            actor.HasSatLongEnough = true;
    }

    private static int CapacityOf(List<Facility> facilities) => facilities.Sum(static facility => facility.InteractionPointContext.GetMaxCrowdCount());
}
