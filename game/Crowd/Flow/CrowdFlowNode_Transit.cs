namespace Festival.Game.Crowd;

/// <summary>A named place in the flow where others hand over visitors: those who have just arrived, or who are done somewhere.</summary>
public sealed class CrowdFlowNode_Transit : CrowdFlowNode
{
    public string StateId = "";

    public override bool TryEnter(CrowdActor actor) => PassOn(actor);
}
