namespace Festival.Game.Shows;

public enum ShowSequenceEmojiType { Oh, Wow, Happy, Heart, Rock, Note }

/// <summary>The show asks its audience to react: some of them, each after a moment of his own (real seconds).</summary>
public readonly record struct ShowSequenceCrowdActionEvent(
    int DevZoneId,
    bool HasEmoji, ShowSequenceEmojiType EmojiType, float EmojiRatio, Range<float> EmojiTimeOffset,
    bool HasAnimation, string AnimationGroupName, float ReactionRatio, Range<float> TimeOffset);
