namespace Festival.Game.Shows;

/// <summary>The programme of one show: a musician for each slot of the stage.</summary>
public sealed class ScheduleGroupArchive(List<int> schedule)
{
    public const int EmptySlot = -1;

    public ScheduleGroupArchive(int slotCount) : this([.. Enumerable.Repeat(EmptySlot, slotCount)]) { }

    public List<int> Schedule { get; private set; } = schedule;

    public ScheduleGroupArchive DeepCopy() => new([.. Schedule]);

    public void Resize(int slotCount)
    {
        if (Schedule.Count > slotCount)
            Schedule = Schedule[..slotCount];
        while (Schedule.Count < slotCount)
            Schedule.Add(EmptySlot);
    }
}
