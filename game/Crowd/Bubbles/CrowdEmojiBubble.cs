/*
 * Turns the reason for a visitor's disappointment into a picture name and hands it with its
 * duration to the base class, which closes the bubble.
 */
namespace Festival.Game.Crowd;

public enum CrowdEmojiEmojiType { TicketFail, StandWaitLeave }

/// <summary>Why a visitor is disappointed.</summary>
public sealed class CrowdEmojiBubble : EmojiBubble
{
    public void SetData(CrowdEmojiEmojiType emojiType, float lastTime) => Show(emojiType switch
    {
        CrowdEmojiEmojiType.TicketFail => "emojiNoTicket",
        CrowdEmojiEmojiType.StandWaitLeave => "emojiTired",
        _ => throw new ArgumentOutOfRangeException(nameof(emojiType), emojiType, null),
    }, lastTime);
}
