namespace Festival.Game.Crowd;

/// <summary>Facilities that serve the same wish, whatever their types.</summary>
public sealed class CrowdFlowNode_FacilityGroup : CrowdFlowNode_Facilities
{
    public string FacilityGroupId = "";
    public List<FacilityType> TypeList = [];

    protected override void CollectFacilities()
    {
        foreach (var type in TypeList)
            Add(SimManager.Instance.FacilitiesOf(type));
    }
}
