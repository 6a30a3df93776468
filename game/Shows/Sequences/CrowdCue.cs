namespace Festival.Game.Shows;

/// <summary>What a part of the audience does and feels.</summary>
public sealed class CrowdCue : Cue
{
    /// <summary>A group of visitors' clips.</summary>
    public string Animation = "";

    /// <summary>Who joins in, from 0 to 1.</summary>
    public float Share = 0.6f;

    public ShowSequenceEmojiType? Emoji;
    public float EmojiShare = 0.12f;

    /// <summary>Seconds until the last one has joined in.</summary>
    public float Within = 1.5f;

    protected override void Begin(Timeline line)
    {
        if (!line.IsJumping && line is ShowSequence show)
            MessageSystem.Send(new ShowSequenceCrowdActionEvent(show.BelongedDevZoneId,
                Emoji != null, Emoji.GetValueOrDefault(), EmojiShare, new(0, 2 * Within), Animation != "", Animation, Share, new(0, Within)));
    }
}
