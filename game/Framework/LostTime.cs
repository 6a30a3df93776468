namespace Festival.Game.Framework;

/// <summary>The device's clock has run days ahead, and went back. The festival's time does not, so all that ran before is moved on by as much.</summary>
/// <param name="before">The festival as it was when the clock was still right.</param>
public sealed class LostTime(GameRecord before, long seconds)
{
    public GameRecord Before { get; } = before;

    public double Move(double moment) => moment + seconds;
    public long Move(long moment) => moment + seconds;

    /// <summary>Whether something that began before would still be on if the clock had always been right.</summary>
    public bool IsOn(double start, double duration) => start > 0 && AppTimeUtil.GetNow() - Move(start) < duration;
}
