using System.Text.Json;

namespace Festival.Tests.Crowd;

public sealed class FestivalDayTests
{
    private const int SecondsOfDay = 24 * 60;

    /// <summary>The longest that somebody waits for anything but his turn.</summary>
    private const int Patience = 15;
    private const float Touch = 0.1f;

    [Theory]
    [InlineData(1, 150)]
    [InlineData(8, 500)]
    public void Nobody_is_stuck_or_walks_through_things_on_a_whole_festival_day(int level, int visitorsInTheEvening)
    {
        using var game = GameHost.Start(new GameOptions { SkipGuides = true });
        FullFestival.Build(level);
        var art = SimManager.Instance.FindOnMap<SceneArtRenderer>().Find(art => art.View != null)!;
        // Who sits down on something steps onto it.
        var seats = SimManager.Instance.FindOnMap<InteractionPoint>().Where(place => place.AnimGroupList.Contains("sit")).Select(place => place.Object.Position).ToList();
        var lastSteps = new Dictionary<CrowdActor, (Vector3 Place, CrowdActorAi? Ai, int Second)>();
        for (int second = 0; second < SecondsOfDay; second++)
        {
            for (int i = 0; i < 5; i++)
                game.Frame(0.2);
            foreach (var visitor in CrowdActor.AllActorList)
            {
                Assert.NotNull(visitor.Ai);
                var feet = visitor.ShowPosition;
                if (visitor.IsModelVisible && feet.Y == 0 && IsInside(art.View!.Walk, feet.X, feet.Z))
                    Assert.True(seats.Exists(seat => Vector3.Distance(seat, feet) < 1), $"{visitor.Name} stands in something at {feet}.");
                bool isOnHisWay = visitor.IsMoving || visitor.Ai is CrowdActorAi_Interaction { State: CrowdActorAi_InteractionState.MoveToInteractionEnd or CrowdActorAi_InteractionState.MoveToInteraction };
                if (!isOnHisWay || !lastSteps.TryGetValue(visitor, out var last) || last.Ai != visitor.Ai || Vector3.Distance(last.Place, visitor.ShowPosition) > 0.1f)
                    lastSteps[visitor] = (visitor.ShowPosition, visitor.Ai, second);
                else
                    Assert.True(second - last.Second < Patience, $"{visitor.Name} has not got on at {visitor.ShowPosition}.");
            }
        }
        Assert.InRange(CrowdActor.AllActorList.Count, visitorsInTheEvening, SimConfig.Instance.CrowdMaxCount);
    }

    /// <summary>Brushing against a corner is no harm.</summary>
    private static bool IsInside(WalkMask map, float x, float z) =>
        new[] { map[x, z], map[x - Touch, z], map[x + Touch, z], map[x, z - Touch], map[x, z + Touch] }.All(cell => !WalkMask.IsFree(cell));

    [Fact]
    public void The_same_play_gives_the_same_save()
    {
        Assert.Equal(Play(seed: 5), Play(seed: 5));
        Assert.NotEqual(Play(seed: 5), Play(seed: 6));

        static string Play(int seed)
        {
            using var game = GameHost.Start(new GameOptions { SkipGuides = true, Seed = seed });
            FullFestival.Build(3);
            game.Run(90);
            game.Tap("MainPage/btnSetting");
            game.Run(30);
            RecordManager.SaveWaiting();
            return JsonSerializer.Serialize(RecordManager.CurrentRecord, new JsonSerializerOptions { IncludeFields = true });
        }
    }

    [Fact]
    public void A_crowd_that_goes_about_its_day_leaves_nothing_to_clean_up()
    {
        using var game = GameHost.Start(new GameOptions { SkipGuides = true });
        FullFestival.Build();
        game.Run(1);
        FullFestival.Invite(300);
        game.Run(150);
        var allocated = new List<long>();
        for (int i = 0; i < 300; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            game.Frame();
            allocated.Add(GC.GetAllocatedBytesForCurrentThread() - before);
        }
        allocated.Sort();
        // Once a second the main screen writes something new, and now and then the game is saved.
        Assert.Equal(0, allocated[allocated.Count * 3 / 4]);
    }
}
