using Festival.Game;
using Festival.Game.DataTables;
using Festival.Game.Gacha;
using Festival.Game.Musicians;
using Festival.Game.Progression;
using Festival.Game.Shows;

namespace Festival.Testing;

// He looks for musicians, practises with them and plans their day.
public sealed partial class SeasonedPlayer
{
    /// <summary>Diamonds that he keeps for a rainy day.</summary>
    private const int Savings = 40;
    private const int Noon = 12;

    /// <summary>Roughly what a level adds to a musician's income.</summary>
    private const double IncomeGrowth = 1.07;

    private static MusicianManager Musicians => App.Instance.MusicianManager;

    private void Draw()
    {
        var pools = App.Instance.GachaManager.GetGachaModelList.Where(static pool => pool.IsMeetUnlockCondition).ToList();
        foreach (var pool in pools)
        {
            // Whoever still stands there is given up for a free draw.
            if (pool is { HasGachaSlotGroupNow: true, AdsCanWatch: true, HaveDedicatedCurrency: false })
                pool.AbandonGachaSlotGroupByPlayer();
            pool.TryStartGachaProcessFree();
            while (pool.HaveDedicatedCurrency)
                pool.TryStartGachaProcessGameCurrency();
        }
        if (pools.LastOrDefault() is { } best && best.GetCurrentDrawPrice().Entries.Find(static price => price.Type == CommonRewardType.Diamond) is { } diamonds
            && Wallet.IsDiamondEnough(diamonds.Num + Savings))
            best.TryStartGachaProcessGameCurrency();
        Collect("draws", () => pools.ForEach(static pool => pool.GachaPhaseTakeReward(Here)));
    }

    /// <summary>Albums go where they bring most; who has come to the end of a rank rises when he can.</summary>
    private static void Practise()
    {
        if (!Musicians.IsBaseFunctionValid)
            return;
        while (Musicians.GetMusicianCurrentHave().Where(static one => !one.IsMaxLevel && one.NextLevelCosts != null).MinBy(PriceOfIncome) is { } pupil
            && CostUtility.Check(pupil.NextLevelCosts!) && Musicians.LevelUpMusician(pupil))
            Earn(RankSystemConfig.Instance.SignerLvUp);
        foreach (var musician in Musicians.GetMusicianCurrentHave())
            if (musician is { IsMaxLevel: true, IsMaxRank: false, NextRankCosts: { } costs } && CostUtility.Check(costs) && Musicians.RankUpMusician(musician))
                Earn(RankSystemConfig.Instance.SignerRankUp);
    }

    private static double PriceOfIncome(MusicianModel musician) =>
        musician.NextLevelCosts!.OfType<CostInfo_Album>().Sum(static cost => cost.Value) / (musician.ShowIncomeBase * Math.Pow(IncomeGrowth, musician.Level));

    /// <summary>Full line-ups, spread evenly over the day; the best musicians lead them.</summary>
    private static void Rehearse()
    {
        var stages = App.Instance.StageManager.GetAllStageModels().Where(static stage => stage.IsBuilt).ToList();
        if (stages.Count == 0)
            return;
        var band = Musicians.GetMusicianCurrentHave().Where(static one => !one.IsOnTour).OrderByDescending(static one => one.ShowIncomeCurrent).ToList();
        int places = Enumerable.Range(0, stages[0].SlotNum).Count(stages[0].CheckSlotIsUnlock);
        int shows = Math.Min((band.Count + places - 1) / places, StageModel.ShowsPerDay * stages.Count);
        foreach (var (stage, index) in stages.Select(static (stage, index) => (stage, index)))
        {
            var day = Enumerable.Range(0, StageModel.ShowsPerDay).Select(_ => new ScheduleGroupArchive(stage.SlotNum)).ToList();
            int own = (shows - index + stages.Count - 1) / stages.Count;
            for (int i = 0; i < own; i++)
            {
                int hour = (int)((i + (double)index / stages.Count) * StageModel.ShowsPerDay / own) + Noon;
                var lineUp = band.Where((_, place) => place % shows == i * stages.Count + index).Take(places).ToList();
                for (int slot = 0; slot < lineUp.Count; slot++)
                    day[hour % StageModel.ShowsPerDay].Schedule[slot] = lineUp[slot].Id;
            }
            App.Instance.ShowScheduleManager.ApplyScheduleChange(stage.Id, day);
        }
    }
}
