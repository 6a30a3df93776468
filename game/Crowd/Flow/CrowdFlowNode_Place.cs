using System.Text.Json.Serialization;

namespace Festival.Game.Crowd;

/// <summary>A step that sends visitors to areas or facilities, and on again when they are done there.</summary>
public abstract class CrowdFlowNode_Place : CrowdFlowNode
{
    /// <summary>They pay here.</summary>
    public bool IsTradeSettlement;

    /// <summary>The way out for those who can't stay.</summary>
    public string ExitRouteGroupId = "";

    /// <summary>
    /// How full a map is found that has run before. Nearly every place is taken: nobody is on his way between them yet,
    /// and that is a third of a festival.
    /// </summary>
    public Range<float> InitSpawnPercentRange = new(0.9f, 1);

    public override bool IsTick => true;
    [JsonIgnore] public List<CrowdActorAi_Interaction> ActorInteractionList { get; } = [];

    /// <summary>Those who wait for a show, in the order in which they came.</summary>
    [JsonIgnore] public List<CrowdActorAi_Interaction> ActorInteractionList_Waiting { get; } = [];

    /// <summary>Somebody is being put straight into a place: then he is neither passed on nor counted.</summary>
    protected bool IsSpawning { get; private set; }

    /// <summary>How many visitors its places hold.</summary>
    protected abstract int Capacity { get; }

    public override void Init()
    {
        ActorInteractionList.Clear();
        ActorInteractionList_Waiting.Clear();
    }

    public override void Tick()
    {
        // From the back: whoever is taken leaves the list.
        for (int i = ActorInteractionList.Count - 1; i >= 0; i--)
            if (i < ActorInteractionList.Count && ActorInteractionList[i].IsSuccess)
                PassOn(ActorInteractionList[i].Owner);
        for (int i = ActorInteractionList_Waiting.Count - 1; i >= 0; i--)
            if (i < ActorInteractionList_Waiting.Count && ActorInteractionList_Waiting[i].IsSuccess)
                OnWaitOver(ActorInteractionList_Waiting[i]);
    }

    /// <summary>Puts a new visitor into one of the places.</summary>
    /// <returns>False when all are taken, or the map is full.</returns>
    public bool SpawnActor()
    {
        if (CrowdActor.Spawn(SimManager.Instance.RandomCrowdActorId(false), Vector3.Zero, Quaternion.Identity) is not { } actor)
            return false;
        actor.IsSpawning = IsSpawning = true;
        bool isTaken = TryEnter(actor);
        actor.IsSpawning = IsSpawning = false;
        if (isTaken)
            OnSpawned(actor);
        else
            actor.Despawn();
        return isTaken;
    }

    public void InitSpawnActor()
    {
        float share = GameUtility.RandomFloat(InitSpawnPercentRange.Min, InitSpawnPercentRange.Max);
        for (int count = (int)MathF.Round(share * Capacity); count > 0 && SpawnActor(); count--)
        {
        }
    }

    /// <summary>The newest of those who wait. He goes on waiting until he is given something else to do.</summary>
    public CrowdActor? RandomTakeWaitActor()
    {
        if (ActorInteractionList_Waiting.Count == 0)
            return null;
        var ai = ActorInteractionList_Waiting[^1];
        ai.LeaveList();
        return ai.Owner;
    }

    /// <summary>Sends everybody away from an area or facility.</summary>
    public void ClearCrowd(InteractionPointOwner target)
    {
        ClearCrowd(ActorInteractionList, target);
        ClearCrowd(ActorInteractionList_Waiting, target);
    }

    protected abstract void OnWaitOver(CrowdActorAi_Interaction ai);
    protected virtual void OnSpawned(CrowdActor actor) { }

    /// <summary>Gives the visitor one of the places that have room, any of them.</summary>
    protected bool TryChoose<T>(IReadOnlyList<T> places, List<CrowdActorAi_Interaction> list, CrowdActor actor) where T : Upgradable
    {
        int free = 0;
        for (int i = 0; i < places.Count; i++)
            if (places[i].HasFreeInteractionPoint)
                free++;
        if (free == 0)
            return false;
        int draw = Session.Current.Random.Next(free);
        for (int i = 0; i < places.Count; i++)
        {
            if (!places[i].HasFreeInteractionPoint || draw-- > 0)
                continue;
            Send(actor, CrowdActorAi_Interaction.New(places[i], IsTradeSettlement), list);
            return true;
        }
        return false;
    }

    protected static void Send(CrowdActor actor, CrowdActorAi_Interaction ai, List<CrowdActorAi_Interaction> list)
    {
        actor.SetAi(ai);
        ai.JoinList(list);
    }

    protected void SendAway(CrowdActor actor) => actor.SetAi(CrowdActorAi_Exit.New(ExitRouteGroupId));

    protected bool MarkPlaces<T>(IReadOnlyList<T> places) where T : Upgradable
    {
        bool hasPoints = false;
        for (int i = 0; i < places.Count; i++)
        {
            places[i].IsTradeSettlement_Cache |= IsTradeSettlement;
            hasPoints |= places[i].InteractionPointList.Count > 0;
        }
        return hasPoints;
    }

    private void ClearCrowd(List<CrowdActorAi_Interaction> list, InteractionPointOwner target)
    {
        for (int i = list.Count - 1; i >= 0; i--)
            if (list[i].Target == target)
                SendAway(list[i].Owner);
    }
}
