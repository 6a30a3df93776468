namespace Festival.Game.Guides;

/// <summary>Nobody new arrives until the guide ends.</summary>
public sealed class GS_PauseCrowdSpawner : InstantGuideStep
{
    protected override void Do(TutorialManager guides) => TutorialManager.IsPauseCrowdSpawner = true;
}

/// <summary>Puts visitors straight into the areas of a kind.</summary>
public sealed class GS_SpawnCrowdInDevZone : InstantGuideStep
{
    public DevZoneType DevZoneType;
    public int SpawnCount;

    protected override void Do(TutorialManager guides) => SimManager.Instance.SpawnActorToDevZone(DevZoneType, SpawnCount);
}

/// <summary>Puts visitors straight to the facilities of a kind.</summary>
public sealed class GS_SpawnCrowdInFacility : InstantGuideStep
{
    public FacilityType FacilityType;
    public int SpawnCount;

    protected override void Do(TutorialManager guides) => SimManager.Instance.SpawnActorToFacility(FacilityType, SpawnCount);
}

/// <summary>Offers seats to some of those who stand in the hall.</summary>
public sealed class GS_ForceCustomerSitDown : InstantGuideStep
{
    public int TrySitDownCount = 1;

    protected override void Do(TutorialManager guides)
    {
        var hall = SimManager.Instance.CurrentCrowdFlowGraph.WaitingHall;
        for (int i = 0; i < TrySitDownCount && hall.TryForceStandWaitToSitWait(); i++)
        {
        }
    }
}

/// <summary>How fast everybody walks until the guide ends.</summary>
public sealed class GS_SetCrowdSpeedRate : InstantGuideStep
{
    public float SpeedRate = 1;

    protected override void Do(TutorialManager guides) => guides.SetCrowdSpeedRate(SpeedRate);
}

/// <summary>Shows what some of the visitors of an area feel.</summary>
public sealed class GS_RandomEmotion : InstantGuideStep
{
    public int DevZoneId;
    public int EmotionCount = 1;
    public float Duration = 2;
    public AssetPathRef Emotion;

    protected override void Do(TutorialManager guides)
    {
        foreach (var visitor in CrowdActor.AllActorList.Where(IsHere).Take(EmotionCount))
            TutorialEmojiBubble.Show(visitor.UIBubbleRoot, Emotion, Duration);
    }

    private bool IsHere(CrowdActor visitor) => visitor.Ai is CrowdActorAi_Interaction visit && (visit.TargetDevZone ?? visit.TargetFacility?.OwnerDevZone)?.DevZoneId == DevZoneId;
}

/// <summary>Sends some of those who wait for a show to wash their hands.</summary>
public sealed class GS_ForceCustomerWaitToRestroom : InstantGuideStep
{
    public int TryToRestroomCount = 1;

    protected override void Do(TutorialManager guides)
    {
        var graph = SimManager.Instance.CurrentCrowdFlowGraph;
        var waiting = graph.Nodes.OfType<CrowdFlowNode_Place>().SelectMany(static node => node.ActorInteractionList_Waiting).Select(static visit => visit.Owner).ToList();
        int sent = 0;
        foreach (var visitor in waiting)
            if (sent < TryToRestroomCount && graph.DevZoneNodeMap_Cached[DevZoneType.Restroom].TryEnter(visitor))
                sent++;
    }
}

/// <summary>Closes a group of places to visitors.</summary>
public sealed class GS_DisableInteractionPoint : InstantGuideStep
{
    public string GroupId = "";

    protected override void Do(TutorialManager guides) => TutorialInteractionPointRef.Find(GroupId).ForEach(static point => point.Enabled = false);
}

public sealed class GS_EnableInteractionPoint : InstantGuideStep
{
    public string GroupId = "";

    protected override void Do(TutorialManager guides) => TutorialInteractionPointRef.Find(GroupId).ForEach(static point => point.Enabled = true);
}
