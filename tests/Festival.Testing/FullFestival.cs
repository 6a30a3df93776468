using System.Numerics;
using Festival.Game;
using Festival.Game.Crowd;
using Festival.Game.DataTables;
using Festival.Game.Sim;

namespace Festival.Testing;

/// <summary>The open map as somebody would have it after weeks of play.</summary>
public static class FullFestival
{
    /// <summary>Comes back to a map after an hour: everybody is where he would be by then.</summary>
    public static GameHost Return(int map, int level)
    {
        using var before = GameHost.Start(new GameOptions { SkipGuides = true });
        Travel(before, map);
        Build(level);
        FillStages();
        before.Run(5);
        return before.Reopen(TimeSpan.FromHours(1));
    }

    /// <summary>Leaves for another map, and waits until it is open.</summary>
    public static void Travel(GameHost game, int map)
    {
        if (SimManager.Instance.TargetLevelId == map)
            return;
        var journey = App.Instance.GameLevelManager;
        journey.Travel(new GameLeveMapModel(map, TableManager.Tables.TbLevels.Get(map)));
        if (!game.RunUntil(() => !journey.SwitchingMap, 30))
            throw new InvalidOperationException($"Nobody has arrived on map {map}.");
    }

    /// <summary>Builds all areas and facilities up to a level, at once and for nothing.</summary>
    public static void Build(int level = int.MaxValue)
    {
        foreach (var area in SimManager.Instance.DevZoneList)
        {
            while (area.Level < level && area.ForceLevelUp())
            {
            }
            foreach (var facility in area.FacilitieList)
                while (facility.Level < level && facility.Upgrade(isCost: false, checkCondition: false))
                {
                }
        }
    }

    /// <summary>Hires a few musicians and lets two of them play on each stage, at every hour.</summary>
    public static void FillStages()
    {
        var stages = App.Instance.StageManager.GetAllStageModels();
        int next = 1;
        foreach (var stage in stages)
            for (int slot = 0; slot < 2; slot++, next++)
            {
                App.Instance.MusicianManager.UnlockMusician(next);
                foreach (var hour in stage.ScheduleList)
                    hour.Schedule[slot] = next;
            }
    }

    /// <summary>Lets so many visitors loose at the gate, all at once.</summary>
    public static void Invite(int visitors)
    {
        var graph = SimManager.Instance.CurrentCrowdFlowGraph;
        for (int i = 0; i < visitors; i++)
        {
            var place = new Vector3(20 + i % 40 * 0.7f, 0, 24 + i / 40 * 0.7f);
            var visitor = CrowdActor.Spawn(SimManager.Instance.RandomCrowdActorId(false), place, Quaternion.Identity);
            if (visitor != null)
                graph.TransitNodeIdMap_Cached["Fun"].TryEnter(visitor);
        }
    }
}
