namespace Festival.Tests.Crowd;

public sealed class ArrivalTests
{
    [Theory]
    [InlineData("BusStop", 8)]
    [InlineData("BayEast", 3)]
    [InlineData("Walkers", 1)]
    public void Everybody_of_a_wave_gets_there_and_the_vehicle_drives_away(string name, int visitors)
    {
        using var game = GameHost.Start(new GameOptions { SkipGuides = true });
        FullFestival.Build(1);
        var spawners = SimManager.Instance.CrowdSpawnerList;
        var spawner = spawners.Find(spawner => spawner.Name == name)!;
        spawners.RemoveAll(other => other != spawner);
        int arrived = 0;
        spawner.OnSpawnEvent = visitor => arrived++;

        // The second one comes in what the first one has left behind.
        for (int wave = 1; wave <= 2; wave++)
        {
            spawner.SpawnOneWave(spawner.SpawnCount);
            Assert.True(game.RunUntil(() => arrived >= wave * visitors, 60));
            Assert.True(game.RunUntil(() => Vehicle.AllVehicleList.Count == 0 || arrived > wave * visitors, 90));
        }
    }

    [Fact]
    public void Hundreds_who_come_at_once_walk_beside_each_other_and_not_inside()
    {
        using var game = GameHost.Start(new GameOptions { SkipGuides = true });
        FullFestival.Build();
        game.Run(1);
        FullFestival.Invite(400);
        game.Run(16);
        var walkers = CrowdActor.AllActorList.FindAll(static visitor => visitor.IsMoving);
        Assert.True(walkers.Count > 200);
        double room = walkers.Average(visitor => walkers.Min(other => other == visitor ? float.MaxValue : Vector3.Distance(visitor.ShowPosition, other.ShowPosition)));
        Assert.True(room > 0.7, $"{room:0.00}");
    }

    [Fact]
    public void A_helicopter_that_is_sent_away_before_it_has_landed_makes_room_for_the_next_one()
    {
        using var game = GameHost.Start(new GameOptions { SkipGuides = true });
        var pad = App.Instance.ExCustomerManager!;
        bool hasLanded = false;
        pad.StartSpawnVipProcess(3, isAutoSpawn: false, isAutoLeave: true);
        pad.StartSpawnVipProcess(3, isAutoSpawn: true, isAutoLeave: true, onInAnimFinish: () => hasLanded = true);
        game.Run(2);
        pad.MakeHelicopterLeave();

        Assert.True(game.RunUntil(() => hasLanded, 40));
        Assert.True(game.RunUntil(() => !pad.IsSpawningProcessPlaying, 40));
    }

    [Fact]
    public void A_car_keeps_its_distance_from_the_one_ahead_and_passes_the_one_that_comes_towards_it()
    {
        using var game = GameHost.Start(new GameOptions { SkipGuides = true });
        SimManager.Instance.CrowdSpawnerList.Clear();
        var standing = Drive("car1", 20, 20.1f, 43);
        var behind = Drive("car2", -20, 60, 43);
        var towards = Drive("car3", 40, -40, 44);
        game.Run(12);

        Assert.InRange(standing.Position.X - behind.Position.X, standing.ObbSize.Y, standing.ObbSize.Y + 6);
        Assert.True(towards.Position.X < behind.Position.X);

        static Vehicle Drive(string art, float from, float to, float lane)
        {
            var vehicle = Vehicle.New(art, 5, new(from, 0, lane), new(MathF.Sign(to - from), 0, 0));
            vehicle.PathMove([new(from, 0, lane), new(to, 0, lane)], isForward: true);
            vehicle.NeedSetBarrier = true;
            return vehicle;
        }
    }

    [Fact]
    public void Nobody_begins_as_a_shadow_without_a_figure()
    {
        using var game = GameHost.Start(new() { SkipGuides = true });
        FullFestival.Build(level: 1);
        StageAiFlow.InitNew(new(1010, 12), needToQueue: false, spawnCount: 60);
        game.Frame();
        Assert.DoesNotContain(CrowdActor.AllActorList, static visitor => visitor.IsModelVisible && visitor.CurrentGpuAnim.Clip == null);
    }
}
