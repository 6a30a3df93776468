/*
 * Holds the steps of the visitors' way and moves a visitor from one to the next. UpdateCached must
 * run first: it gives each step its graph, turns the output names into references and fills the
 * lookup tables. PassOn then asks a step for its outputs in the order to try and offers the
 * visitor to each until one takes him. A step entered that way may call PassOn again, so the
 * search goes depth first.
 */
using System.Text.Json.Serialization;

namespace Festival.Game.Crowd;

/// <summary>Where visitors may go, and where after that.</summary>
public sealed class CrowdFlowGraph : GameConfig<CrowdFlowGraph>
{
    /// <summary>More steps without anybody taking the visitor can only be a circle.</summary>
    private const int LongestChain = 12;

    public List<CrowdFlowNode> Nodes = [];

    /// <summary>
    /// One list for each level of nesting: an inner PassOn runs while the outer one still
    /// enumerates its ports, and refilling a shared list would break that loop.
    /// </summary>
    private readonly List<ExecutePort>[] _ports = [.. Enumerable.Range(0, LongestChain).Select(_ => new List<ExecutePort>())];
    private int _depth;

    [JsonIgnore] public Dictionary<DevZoneType, CrowdFlowNode_DevZone> DevZoneNodeMap_Cached { get; } = [];
    [JsonIgnore] public Dictionary<FacilityType, CrowdFlowNode_Facility> FacilityNodeMap_Cached { get; } = [];
    [JsonIgnore] public Dictionary<FacilityType, CrowdFlowNode_FacilityGroup> FacilityGroupNodeMap_Cached { get; } = [];
    [JsonIgnore] public Dictionary<string, CrowdFlowNode_FacilityGroup> FacilityGroupNodeIdMap_Cached { get; } = [];
    [JsonIgnore] public Dictionary<string, CrowdFlowNode_Transit> TransitNodeIdMap_Cached { get; } = [];

    /// <summary>The steps that hold waiting people of the hall, standing or seated.</summary>
    [JsonIgnore] public CrowdFlowNode_DevZone WaitingHall => DevZoneNodeMap_Cached[DevZoneType.Waiting];

    /// <summary>Connects the steps by their names. Of two that serve the same, the first counts.</summary>
    public void UpdateCached()
    {
        DevZoneNodeMap_Cached.Clear();
        FacilityNodeMap_Cached.Clear();
        FacilityGroupNodeMap_Cached.Clear();
        FacilityGroupNodeIdMap_Cached.Clear();
        TransitNodeIdMap_Cached.Clear();
        foreach (var node in Nodes)
        {
            node.Graph = this;
            // Outputs without a target keep a null Node, which PassOn skips; a name that matches
            // no step stops the loading here.
            foreach (var output in node.Outputs.Where(static output => output.To != ""))
                output.Node = Nodes.Find(next => next.Name == output.To) ?? throw new InvalidOperationException($"{node.Name} leads to {output.To}, which does not exist.");
            Index(node);
        }
    }

    internal bool PassOn(CrowdFlowNode node, CrowdActor actor)
    {
        // Twelve calls may be nested; the thirteenth refuses, and the search goes back to the next
        // port of the caller.
        if (_depth == LongestChain)
            return false;
        var ports = _ports[_depth++];
        try
        {
            ports.Clear();
            node.GenerateExecutePortList(ports);
            foreach (var port in ports)
                if (port.Node?.TryEnter(actor) == true)
                    return true;
            return false;
        }
        finally
        {
            // Must also run after a success or an exception, or later visitors would start with
            // fewer levels left.
            _depth--;
        }
    }

    private void Index(CrowdFlowNode node)
    {
        switch (node)
        {
            case CrowdFlowNode_DevZone area:
                DevZoneNodeMap_Cached.TryAdd(area.Type, area);
                break;
            case CrowdFlowNode_Facility facility:
                FacilityNodeMap_Cached.TryAdd(facility.Type, facility);
                break;
            case CrowdFlowNode_FacilityGroup group:
                // A group with three types gets three entries, all leading to the same step.
                foreach (var type in group.TypeList)
                    FacilityGroupNodeMap_Cached.TryAdd(type, group);
                if (group.FacilityGroupId != "")
                    FacilityGroupNodeIdMap_Cached.TryAdd(group.FacilityGroupId, group);
                break;
            case CrowdFlowNode_Transit transit when transit.StateId != "":
                TransitNodeIdMap_Cached.TryAdd(transit.StateId, transit);
                break;
        }
    }
}
