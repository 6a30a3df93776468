namespace Festival.Game.Crowd;

public enum CrowdFlowNode_GoToType { Transit, DevZone, Facility, FacilityGroup }

/// <summary>Leads to whatever serves a type or has an id.</summary>
public sealed class CrowdFlowNode_GoTo : CrowdFlowNode
{
    public CrowdFlowNode_GoToType Type;
    public string TransitStateId = "";
    public DevZoneType DevZoneType;
    public FacilityType FacilityType;
    public string FacilityGroupId = "";

    public override bool TryEnter(CrowdActor actor) => Target?.TryEnter(actor) ?? false;

    private CrowdFlowNode? Target => Type switch
    {
        CrowdFlowNode_GoToType.Transit => Graph.TransitNodeIdMap_Cached.GetValueOrDefault(TransitStateId),
        CrowdFlowNode_GoToType.DevZone => Graph.DevZoneNodeMap_Cached.GetValueOrDefault(DevZoneType),
        CrowdFlowNode_GoToType.Facility => Graph.FacilityNodeMap_Cached.GetValueOrDefault(FacilityType),
        CrowdFlowNode_GoToType.FacilityGroup => Graph.FacilityGroupNodeIdMap_Cached.GetValueOrDefault(FacilityGroupId),
        _ => throw new ArgumentOutOfRangeException(nameof(Type), Type, Name),
    };
}
