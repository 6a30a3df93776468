namespace Festival.Tests.Sim;

public sealed class MapTests
{
    private const int Unknown = 99, Broken = 98, Other = 97, Deserted = 96;

    private static SimManager Map => App.Instance.SimManager;

    private static GameHost Start() => GameHost.Start(new GameOptions
    {
        SkipGuides = true,
        Tune = () =>
        {
            SimConfig.Instance.SimLevelConfigs.Add(new() { Id = Broken });
            TableManager.Tables.TbLevels.Add(new() { Id = Broken });
            SimConfig.Instance.SimLevelConfigs.Add(new() { Id = Other, InitialCash = 777 });
            SimConfig.Instance.SimLevelConfigs.Add(new() { Id = Deserted });
            foreach (var visitor in TableManager.Tables.TbCrowdActor.DataList)
                visitor.LevelList.Add(Other);
            Assets.AddSource(new MoreMaps(TemplateLibrary.Load(ContentFolder.Find(), typeof(App).Assembly)));
        },
    });

    [Theory]
    [InlineData(Unknown)]
    [InlineData(Broken)]
    public void A_map_that_cannot_be_opened_leads_back_home(int mapId)
    {
        using var game = Start();
        long cash = Map.GetCash;
        bool isOver = false;
        App.Instance.StartRoutine(Map.EntryLevel(mapId, () => isOver = true));
        Assert.True(game.RunUntil(() => isOver, 5));
        Assert.NotEmpty(game.TakeErrors());

        Assert.Equal((1, SimState.Running, cash), (Map.TargetLevelId, Map.State, Map.GetCash));
        Map.AddCash(5);
        game.Run(1);
        using var later = game.Reopen(TimeSpan.FromSeconds(10));
        Assert.Equal((1, cash + 5), (Map.TargetLevelId, Map.GetCash));
    }

    /// <summary>Its stages have opened already when it turns out that nobody would ever come.</summary>
    [Fact]
    public void A_map_that_fails_at_the_last_moment_leaves_nothing_behind()
    {
        using var game = Start();
        Map.DevZoneMap[1010].ForceLevelUp();
        Map.LevelRecordStates[Deserted] = new() { RealTime = 5 };
        bool isOver = false;
        App.Instance.StartRoutine(Map.EntryLevel(Deserted, () => isOver = true));
        Assert.True(game.RunUntil(() => isOver, 5));
        Assert.NotEmpty(game.TakeErrors());

        game.Run(2);
        Assert.Equal((1, SimState.Running), (Map.TargetLevelId, Map.State));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Nothing_listens_any_more_on_a_map_that_was_left()
    {
        using var game = Start();
        Travel(game, Other);
        Assert.Empty(MessageSystem.Listeners.Where(static listener => listener.Target is Component { IsAlive: false }).Select(static listener => $"{listener.Target}.{listener.Method.Name}"));
    }

    [Fact]
    public void Every_map_has_its_own_purse_and_clock()
    {
        using var game = Start();
        game.Run(30);
        var (cash, time) = (Map.GetCash, Map.SimTime);
        Travel(game, Other);
        Assert.Equal((777, 0), (Map.GetCash, (int)Map.SimTime / 60));
        game.Run(60);
        Travel(game, 1);
        Assert.Equal(cash, Map.GetCash);
        Assert.Equal(time, Map.SimTime, tolerance: 5);
    }

    [Fact]
    public void Nothing_of_a_save_is_lost_when_the_tables_change()
    {
        using var game = GameHost.Start(new() { SkipGuides = true });
        var saved = new GameRecord
        {
            simVersion = SimRecordVersion.Init,
            currentSimLevelId = 1,
            devZoneRecords = [new() { devZoneId = 1001, state = DevZoneState.Built, level = 12 }, new() { devZoneId = 5555, level = 3 }],
            facilityRecords = [new() { facilityId = 1101, level = 2 }, new() { facilityId = 55555, level = 4 }],
            simLevelRecords = [new() { levelId = 1, cash = 5, SimLevelBubbleInfos = [new() { BubbleType = SimLevelBubbleType.HideQualityBubble, ShowBubbleCount = 2, IsResetDayCount = true }] }],
        };
        var map = new SimManager();
        map.Load(saved);
        var copy = new GameRecord();
        map.Save(copy);
        Assert.Equal([(1001, 8), (5555, 3)], copy.devZoneRecords.Select(area => (area.devZoneId, area.level)));
        Assert.Equal(saved.facilityRecords, copy.facilityRecords);
        Assert.Equal(saved.simLevelRecords[0].SimLevelBubbleInfos, copy.simLevelRecords[0].SimLevelBubbleInfos);
    }

    [Fact]
    public void No_finished_map_costs_much_more_to_draw_than_the_first()
    {
        const double Most = 1.3;
        using var game = GameHost.Start(new() { SkipGuides = true });
        var first = Draw();
        foreach (int map in (int[])[2, 3])
        {
            FullFestival.Travel(game, map);
            var drawn = Draw();
            Assert.InRange(drawn.Calls, 1, first.Calls * Most);
            Assert.InRange(drawn.Corners, 1, first.Corners * Most);
        }

        // All over the map, from as far away as the player can go.
        (double Calls, double Corners) Draw()
        {
            FullFestival.Build();
            game.Run(1);
            var (calls, corners) = (0.0, 0.0);
            for (int x = -40; x <= 40; x += 20)
                for (int z = -30; z <= 30; z += 15)
                {
                    Map.MainCamera!.DirectSet(new(x, 0, z), Map.MainCamera.sizeMinMax.Y);
                    game.Frame();
                    foreach (var pass in game.Session.Graphics.Passes.Where(pass => pass.Order == RenderOrder.World))
                        foreach (ref readonly var command in pass.Commands)
                            (calls, corners) = (calls + 1, corners + (command.Mesh?.VertexCount ?? 0));
                }
            return (calls, corners);
        }
    }

    private static void Travel(GameHost game, int mapId)
    {
        bool isThere = false;
        App.Instance.StartRoutine(Map.EntryLevel(mapId, () => isThere = true));
        Assert.True(game.RunUntil(() => isThere, 5));
        Assert.Equal(mapId, Map.TargetLevelId);
    }

    /// <summary>One more map that works, and one without a place for the camera.</summary>
    private sealed class MoreMaps(TemplateLibrary library) : IAssetSource<Template>
    {
        public bool Has(string address) => Load(address) != null;

        public Template? Load(string address) => address switch
        {
            "Scene_SimLevel_97" or "Scene_SimLevel_96" => library.Find("Scene_SimLevel_1"),
            "Scene_SimLevel_98" or "Scene_SimArtLevel_97" or "Scene_SimArtLevel_98" or "Scene_SimArtLevel_96" => library.Find("Scene_SimArtLevel_1"),
            _ => library.Find(address),
        };
    }
}
