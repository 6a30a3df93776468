/*
 * Lets visitors stand about in a randomly chosen enabled range for a random time. TryEnter gives
 * the visitor that occupation and puts it on a list, which Tick goes through for those who are
 * done. They are offered to the following steps, and leave by the exit route if nobody takes them.
 */
using System.Text.Json.Serialization;

namespace Festival.Game.Crowd;

/// <summary>Ground where visitors stand about for a moment before they try again.</summary>
public sealed class CrowdFlowNode_EntranceRange : CrowdFlowNode
{
    /// <summary>Part of the names of its ranges.</summary>
    public string EntranceRangeId = "";

    /// <summary>Stop at the edge.</summary>
    public bool IsEnterRangeEnd;
    public Range<float> WaitTimeRange = new(0.5f, 5);
    public string ExitRouteGroupId = "";

    public override bool IsTick => true;
    [JsonIgnore] public List<CrowdActorAi_EntranceRange> EntranceRangeAiList { get; } = [];
    internal List<EntranceRange> EnabledRanges { get; } = [];

    public override void Init()
    {
        EntranceRangeAiList.Clear();
        EnabledRanges.Clear();
        // A part of the name is enough: the id "Gate" matches both "GateNorth" and "OldGate".
        foreach (var range in SimManager.Instance.FindOnMap<EntranceRange>())
            if (range.EntranceRangeGroupId.Contains(EntranceRangeId, StringComparison.Ordinal))
                range.AddOwner(this);
    }

    public override bool TryEnter(CrowdActor actor)
    {
        // With no range enabled the step is passed straight through, and the result is that of the
        // steps behind it.
        if (EnabledRanges.Count == 0)
            return PassOn(actor);
        var ai = CrowdActorAi_EntranceRange.New(EnabledRanges.RandomElement(), IsEnterRangeEnd, GameUtility.RandomFloat(WaitTimeRange.Min, WaitTimeRange.Max));
        actor.SetAi(ai);
        ai.JoinList(EntranceRangeAiList);
        return true;
    }

    public override void Tick()
    {
        for (int i = EntranceRangeAiList.Count - 1; i >= 0; i--)
        {
            // Handing one visitor on may shorten the list by more than one entry, so the index is
            // checked again before it is used.
            if (i >= EntranceRangeAiList.Count || !EntranceRangeAiList[i].IsSuccess)
                continue;
            var actor = EntranceRangeAiList[i].Owner;
            if (!PassOn(actor))
                actor.SetAi(CrowdActorAi_Exit.New(ExitRouteGroupId));
        }
    }
}
