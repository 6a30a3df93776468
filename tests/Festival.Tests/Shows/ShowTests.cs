using Festival.Engine;
using Festival.Game;
using Festival.Game.DataTables;
using Festival.Game.Framework;
using Festival.Game.Musicians;
using Festival.Game.Shows;
using Festival.Game.Sim;
using Festival.Testing;

namespace Festival.Tests.Shows;

public sealed class ShowTests
{
    private const int Stage = 1010;

    private static SimManager Map => App.Instance.SimManager;
    private static ShowScheduleManager Shows => App.Instance.ShowScheduleManager;

    private static StageModel StageModel => App.Instance.StageManager.TryGetStageModel(Stage, out var stage) ? stage : throw new InvalidOperationException();

    /// <summary>A game that opens at half past ten, with the first stage standing and somebody booked at ten and at eleven.</summary>
    private static GameHost StartAtHalfPastTen() => GameHost.Start(new GameOptions
    {
        Seed = 1,
        SkipGuides = true,
        Tune = () =>
        {
            SimConfig.GetLevelConfig(1)!.InitSimTime = 630;
            TableManager.Tables.TbDevZone.Get(Stage).InitBuilt = true;
            MusicianSystemConfig.Instance.DefaultUnlockMusicians =
            [
                new() { MusicianID = 1, IsAssignedByDefault = true, AssignedScheduleSession = 11 },
                new() { MusicianID = 2, IsAssignedByDefault = true, AssignedScheduleSession = 12 },
            ];
        },
    });

    [Fact]
    public void A_show_is_prepared_played_and_paid_at_its_hours()
    {
        using var game = StartAtHalfPastTen();
        var log = new ShowLog();
        Assert.Equal(10, StageModel.CurrentScheduleIndex);
        Assert.False(StageModel.IsCurrentShowLiving);

        game.Run(100);

        Assert.Equal(
            ["Preparing 11 at 38700", "PeopleEntering 11 at 39150", "Running 11 at 39600", "Closed 10 at 39600", "PeopleLeaving 11 at 42600", "Closed 11 at 43200"],
            log.Lines);
    }

    /// <summary>What the stages announce, to half a sim minute.</summary>
    private sealed class ShowLog
    {
        public List<string> Lines { get; } = [];

        public ShowLog()
        {
            MessageSystem.Register<ShowPrepareEventData>(OnPrepare);
            MessageSystem.Register<ShowReadyToEnterEventData>(OnEnter);
            MessageSystem.Register<ShowStartEventData>(OnStart);
            MessageSystem.Register<ShowOverEventData>(OnOver);
            MessageSystem.Register<ShowLifeCycleEndEventData>(OnEnd);
        }

        private void OnPrepare(ShowPrepareEventData e) => Add("Preparing", e.ShowActionInfos);
        private void OnEnter(ShowReadyToEnterEventData e) => Add("PeopleEntering", e.ShowActionInfos);
        private void OnStart(ShowStartEventData e) => Add("Running", e.ShowActionInfos);
        private void OnOver(ShowOverEventData e) => Add("PeopleLeaving", e.ShowActionInfos);
        private void OnEnd(ShowLifeCycleEndEventData e) => Add("Closed", e.ShowActionInfos);

        private void Add(string phase, List<ShowActionInfo> shows) =>
            Lines.AddRange(shows.Select(show => $"{phase} {show.ScheduleIndex} at {(int)Map.SimTime / 30 * 30}"));
    }
}
