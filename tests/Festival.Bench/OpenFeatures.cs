using Festival.Game;
using Festival.Game.TimedEvents;

namespace Festival.Bench;

/// <summary>What the player has found besides the map itself.</summary>
internal static class OpenFeatures
{
    public static int Count()
    {
        var app = App.Instance;
        int level = app.AccountManager.GlobalPlayerLevel;
        var store = StoreConfig.Instance;
        return ((ReadOnlySpan<bool>)
        [
            true,
            level >= 2,
            level >= store.NoAdsVipMainPageUnlockRank,
            level >= store.ShopCashGroupUnlockLevel,
            level >= TurntableSystemConfig.Instance.UnlockPlayerLevel,
            app.ReliveOrderManager.IsBaseFunctionValid,
            app.MusicianManager.IsBaseFunctionValid,
            app.SevenDaySignInManager.IsBaseFunctionValid,
            app.OnlineDurationManager.IsBaseFunctionValid,
            app.RankManager.IsBaseFunctionValid,
            app.ChapterTaskManager.IsBaseFunctionValid,
            level >= 62,
            app.MusicCollectionManager.IsBaseFunctionValid,
            app.TheVocalManager.IsBaseFunctionValid,
            level >= LadderGiftSystemConfig.Instance.UnlockPlayerLevel,
            level >= 145,
            app.WorldTourManager.IsBaseFunctionValid,
            level >= 320,
            level >= 420,
            app.GameLevelManager.IsUnlockMap(2),
            app.GameLevelManager.IsUnlockMap(3),
        ]).Count(true) + app.GachaManager.GetGachaModelList.Count(static pool => pool.IsMeetUnlockCondition);
    }
}
