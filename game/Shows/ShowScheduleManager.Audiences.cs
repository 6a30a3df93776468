namespace Festival.Game.Shows;

// How many can be expected at each show of a day. Whoever has heard one goes home, so a programme lives on those who come in the meantime.
public sealed partial class ShowScheduleManager
{
    /// <summary>The first night leaves people for the second day.</summary>
    private const int DaysToForesee = 2;
    private const int LongestPatience = 8;

    /// <param name="stage">As it is saved, or as the player tries it out: the other stages play what they play.</param>
    /// <param name="audiences">Gets the guests of its shows, hour by hour.</param>
    public static void ForeseeAudiences(StageModel stage, Span<int> audiences)
    {
        var map = SimManager.Instance;
        var hall = map.AreasOf(DevZoneType.Waiting)[0];
        float arrivals = Math.Min(map.DayCustomerFlow, map.DayTicketEfficiency) / (float)StageModel.ShowsPerDay;
        float patience = (float)(hall.InteractionTime_Cache * map.NormalSimTimeScale / ShowAction.Duration);
        // Those who wait, by the hours since they came.
        Span<float> waiting = stackalloc float[LongestPatience];
        waiting.Clear();
        for (int i = 0; i < DaysToForesee * StageModel.ShowsPerDay; i++)
        {
            int hour = i % StageModel.ShowsPerDay;
            waiting[..^1].CopyTo(waiting[1..]);
            waiting[0] = arrivals;
            float present = 0;
            for (int age = 0; age < waiting.Length; age++)
                present += waiting[age] *= Math.Clamp(patience - age, 0, 1);
            int called = CallTo(stage, hour, (int)Math.Min(present, hall.ShowProperty_TotalCapacity), out audiences[hour]);
            foreach (ref float group in waiting)
                group *= 1 - called / Math.Max(1, present);
        }
    }

    /// <summary>The shows of an hour share those who are called, as far as their places go.</summary>
    /// <param name="own">How many of them come to this stage.</param>
    private static int CallTo(StageModel stage, int hour, int waiting, out int own)
    {
        own = 0;
        int places = 0, shows = 0;
        foreach (var other in App.Instance.StageManager.GetAllStageModels())
            if (IsPlaying(other, stage, hour))
                (places, shows) = (places + other.stageInfo.MaxAudienceCapacity, shows + 1);
        if (waiting == 0 || shows == 0)
            return 0;
        int called = SimManager.CountOfCalled(waiting, places, shows), left = called;
        // The smaller stages come first: who finds no place there goes to the larger ones.
        foreach (var other in App.Instance.StageManager.GetAllStageModels())
            if (IsPlaying(other, stage, hour))
            {
                int guests = Math.Min(other.stageInfo.MaxAudienceCapacity, left / shows--);
                left -= guests;
                if (other.Id == stage.Id)
                    own = guests;
            }
        return called;
    }

    private static bool IsPlaying(StageModel stage, StageModel triedOut, int hour)
    {
        foreach (int id in (stage.Id == triedOut.Id ? triedOut : stage).ScheduleList[hour].Schedule)
            if (IsAtHome(id))
                return true;
        return false;
    }

    private static bool IsAtHome(int musicianId) => musicianId != ScheduleGroupArchive.EmptySlot && !App.Instance.WorldTourManager.IsOnTour(musicianId);
}
