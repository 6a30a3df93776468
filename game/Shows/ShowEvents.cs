namespace Festival.Game.Shows;

// The shows that have reached a phase in this frame. The list is emptied after the call: copy what you keep.
public readonly record struct ShowPrepareEventData(List<ShowActionInfo> ShowActionInfos);
public readonly record struct ShowReadyToEnterEventData(List<ShowActionInfo> ShowActionInfos);
public readonly record struct ShowStartEventData(List<ShowActionInfo> ShowActionInfos);
public readonly record struct ShowOverEventData(List<ShowActionInfo> ShowActionInfos);
public readonly record struct ShowLifeCycleEndEventData(List<ShowActionInfo> ShowActionInfos);

/// <summary>The audience of a show that is being prepared has been gathered. So many will pay for it.</summary>
public readonly record struct ShowTakeActorCompleteEventData(int StageId, int TotalActorNumber);

/// <summary>A musician has been paid for a show.</summary>
public readonly record struct ShowEarningEventData(int MusicianId, int StageId, int AudienceNumber, int FinalCash);

/// <summary>The player has changed a stage's programme.</summary>
public readonly record struct ScheduleChangedEventData(int StageId);

/// <summary>The red dot of the programme's entry may have changed.</summary>
public readonly record struct ShowScheduleUIAttentionMarkEventData;

/// <summary><see cref="ShowScheduleManager.BroadcastDatas"/> has changed.</summary>
public readonly record struct ShowActionBroadcastChangeEvent;
public readonly record struct ShowActionBroadcastClearEvent;

/// <summary>A stage goes on to its next show: its bubbles may appear again.</summary>
public readonly record struct ResetguideDrawingBubbleState(int StageID);
