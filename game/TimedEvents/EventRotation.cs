namespace Festival.Game.TimedEvents;

/// <summary>
/// Events that take turns: each is open for a while and rests for another, then the next one begins. Turns that nobody saw are passed over:
/// what is on depends on the day, not on when the player comes.
/// </summary>
public sealed class EventRotation(IReadOnlyList<EventRotation.Turn> turns)
{
    public readonly record struct Turn(int Id, int OpenMinutes, int RestMinutes)
    {
        internal long Open => OpenMinutes * TimeSpan.SecondsPerMinute;
        internal long Whole => Open + RestMinutes * TimeSpan.SecondsPerMinute;
    }

    private int _index;
    private long _start;

    public int Id => turns[_index].Id;

    /// <summary>Unix seconds.</summary>
    public long Start => _start;

    public bool IsOpen => Passed < turns[_index].Open;

    /// <summary>Until it closes, or until the next one opens.</summary>
    public long SecondsToNextPhase => (IsOpen ? turns[_index].Open : turns[_index].Whole) - Passed;

    private long Passed => SavedMoment.Since(ref _start);

    /// <summary>The first one opens now.</summary>
    public void Begin() => (_index, _start) = (0, AppTimeUtil.GetNowSecond());

    /// <returns>False when there is no such turn any more.</returns>
    public bool Resume(int id, long start)
    {
        for (_index = 0; _index < turns.Count; _index++)
            if (turns[_index].Id == id)
            {
                _start = start;
                return true;
            }
        Begin();
        return false;
    }

    /// <summary>Whether a turn from before would still be open, or would rest before the next one.</summary>
    public bool IsStillOn(int id, long start, LostTime lost)
    {
        foreach (var turn in turns)
            if (turn.Id == id)
                return lost.IsOn(start, turn.Whole);
        return false;
    }

    /// <returns>Whether another turn has begun.</returns>
    public bool Follow()
    {
        long passed = Passed, cycle = 0;
        if (passed < turns[_index].Whole)
            return false;
        foreach (var turn in turns)
            cycle += turn.Whole;
        for (passed %= cycle; passed >= turns[_index].Whole; _index = (_index + 1) % turns.Count)
            passed -= turns[_index].Whole;
        _start = AppTimeUtil.GetNowSecond() - passed;
        return true;
    }
}
