namespace Festival.Game.Shows;

/// <summary>A bubble over a musician.</summary>
public sealed class EmojiCue : Cue
{
    public ShowSequenceEmojiType Emoji;

    private MusicianActor? _actor;

    protected override void Prepare(Timeline line) => _actor = Targets.FirstOrDefault()?.Object.GetComponent<MusicianActor>();

    protected override void Begin(Timeline line)
    {
        if (!line.IsJumping)
            _actor?.PopEmojiBubble(Emoji);
    }
}
