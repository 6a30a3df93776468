namespace Festival.Game.Shows;

/// <summary>One show of a stage's day.</summary>
public readonly record struct ShowActionInfo(int StageId, int ScheduleIndex);

// Each names all shows that have come so far in this frame. The list is the sender's: read it during the call.
public readonly record struct ShowPrepareEventData(List<ShowActionInfo> ShowActionInfos);
public readonly record struct ShowReadyToEnterEventData(List<ShowActionInfo> ShowActionInfos);
public readonly record struct ShowOverEventData(List<ShowActionInfo> ShowActionInfos);

/// <summary>The audience of a show has been chosen and is on its way.</summary>
public readonly record struct ShowTakeActorCompleteEventData(int StageId, int TotalActorNumber);

public enum ShowSequenceEmojiType { Oh, Wow, Happy, Heart, Rock, Note }

/// <summary>The show asks its audience to react: some of them, each after a moment of his own.</summary>
public readonly record struct ShowSequenceCrowdActionEvent(
    int DevZoneId,
    bool HasEmoji, ShowSequenceEmojiType EmojiType, float EmojiRatio, Range<float> EmojiTimeOffset,
    bool HasAnimation, string AnimationGroupName, float ReactionRatio, Range<float> TimeOffset);
