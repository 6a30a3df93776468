/*
 * Picks the picture for a feeling about the music and leaves the countdown to the base class,
 * while an optional animation restarts at each opening.
 */
namespace Festival.Game.Crowd;

/// <summary>What somebody feels about the music.</summary>
public sealed class ShowEmojiBubble : EmojiBubble
{
    public Sequence? AnimEmojiLoop;

    public void SetData(ShowSequenceEmojiType emojiType, float lastTime) => Show(emojiType switch
    {
        ShowSequenceEmojiType.Oh => "emojiOh",
        ShowSequenceEmojiType.Wow => "emojiWow",
        ShowSequenceEmojiType.Happy => "emojiHappy",
        ShowSequenceEmojiType.Heart => "emojiHeart",
        ShowSequenceEmojiType.Rock => "emojiRock",
        ShowSequenceEmojiType.Note => "emojiNote",
        _ => throw new ArgumentOutOfRangeException(nameof(emojiType), emojiType, null),
    }, lastTime);

    /// <summary>
    /// A bubble without an animation is valid and just shows its still picture.
    /// </summary>
    protected override void OnOpenAfter() => AnimEmojiLoop?.Restart();
}
