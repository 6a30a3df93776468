using System.Collections;
using System.Text.Json.Serialization;

namespace Festival.Game.Crowd;

/// <summary>All areas of a type. The type Waiting is the hall, where people stand until a show calls them or they give up.</summary>
public sealed class CrowdFlowNode_DevZone : CrowdFlowNode_Place
{
    public DevZoneType Type;

    private bool _hasInteractionPoint;
    private bool _isResuming;

    [JsonIgnore] public IReadOnlyList<DevZone> DevZoneList { get; private set; } = [];

    protected override int Capacity => DevZoneList.Sum(static area => area.InteractionPointContext.GetMaxCrowdCount());

    public override void Init()
    {
        base.Init();
        DevZoneList = SimManager.Instance.AreasOf(Type);
        _hasInteractionPoint = MarkPlaces(DevZoneList);
    }

    public override bool TryEnter(CrowdActor actor)
    {
        if (Type == DevZoneType.Waiting)
            return TryWait(actor);
        if (_hasInteractionPoint)
            return TryChoose(DevZoneList, ActorInteractionList, actor);
        return DevZoneList.Count > 0 && !IsSpawning && PassOn(actor);
    }

    /// <summary>Offers a seat to the newest of those who stand.</summary>
    public bool TryForceStandWaitToSitWait() => ActorInteractionList_Waiting.Count > 0 && PassOn(ActorInteractionList_Waiting[^1].Owner);

    /// <summary>His patience has run out.</summary>
    protected override void OnWaitOver(CrowdActorAi_Interaction ai) => GiveUp(ai.Owner);

    protected override void OnSpawned(CrowdActor actor)
    {
        if (Type != DevZoneType.Waiting || actor.Ai is not CrowdActorAi_Interaction ai || !IsFirstGuideRunning)
            return;
        ai.IsPauseRemainderInteractionTime = true;
        if (!_isResuming)
            App.Instance.StartRoutine(ResumeAfterGuide());
    }

    private static bool IsFirstGuideRunning => TutorialManager.IsThisGuideRunning(TutorialManager.FirstGuide);

    private bool TryWait(CrowdActor actor)
    {
        // Who has sat long enough stands.
        if (!IsSpawning && !actor.HasSatLongEnough && PassOn(actor))
            return true;
        if (TryChoose(DevZoneList, ActorInteractionList_Waiting, actor))
        {
            if (!IsSpawning)
                MessageSystem.Send(new DeedEvent(Deed.CustomerNumberInSquareReach));
            return true;
        }
        if (IsSpawning)
            return false;
        if (ActorInteractionList_Waiting.Count == 0)
            SendAway(actor);
        else
            TakePlaceOfOldest(actor);
        return true;
    }

    private void TakePlaceOfOldest(CrowdActor actor)
    {
        var oldest = ActorInteractionList_Waiting[0];
        // Made first, so that the place that comes free is counted as his.
        var ai = CrowdActorAi_Interaction.New(oldest.Target, IsTradeSettlement);
        GiveUp(oldest.Owner);
        Send(actor, ai, ActorInteractionList_Waiting);
        MessageSystem.Send(new DeedEvent(Deed.CustomerNumberInSquareReach));
    }

    private void GiveUp(CrowdActor actor)
    {
        actor.PopCrowdEmojiBubble(CrowdEmojiEmojiType.StandWaitLeave);
        SendAway(actor);
        MessageSystem.Send(new StandWaitLeaveGuideDrawingBubbleEvent());
    }

    /// <summary>Those who were there before the first guide wait until it is over, and then as long as anybody.</summary>
    private IEnumerator ResumeAfterGuide()
    {
        _isResuming = true;
        while (IsFirstGuideRunning)
            yield return null;
        foreach (var ai in ActorInteractionList_Waiting)
            ai.IsPauseRemainderInteractionTime = false;
        _isResuming = false;
    }
}

/// <summary>Somebody has waited for a show in vain.</summary>
public readonly record struct StandWaitLeaveGuideDrawingBubbleEvent;
