namespace Festival.Game.Shows;

/// <summary>The programme of one show: a musician for each slot of the stage.</summary>
public sealed class ScheduleGroupArchive(List<int> schedule)
{
    public const int EmptySlot = -1;

    public ScheduleGroupArchive(int slotCount) : this([.. Enumerable.Repeat(EmptySlot, slotCount)]) { }

    public List<int> Schedule { get; private set; } = schedule;

    /// <summary>Who of them is there to play: musicians on tour leave their slots empty.</summary>
    public List<int> GetLineUp() => Schedule.ConvertAll(static id => App.Instance.WorldTourManager.IsOnTour(id) ? EmptySlot : id);

    public ScheduleGroupArchive DeepCopy() => new([.. Schedule]);

    public void Resize(int slotCount)
    {
        if (Schedule.Count > slotCount)
            Schedule = Schedule[..slotCount];
        while (Schedule.Count < slotCount)
            Schedule.Add(EmptySlot);
    }
}
