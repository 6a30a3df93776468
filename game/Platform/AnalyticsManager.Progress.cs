namespace Festival.Game.Platform;

// How far the player has come.
public static partial class AnalyticsManager
{
    /// <param name="levelId">The new level.</param>
    public static void OnAreaItemLeUp(bool isArea, int areaBelongID, int areaItemId, int levelId)
    {
        Report("levelup", ("levelup_type", isArea ? "area" : "item"), ("area", areaBelongID), ("item_id", areaItemId), ("level_id", levelId));
        Report("score_value_up");
        EASUserSet("last_levelup_date", Now);
        if (Game.SimManager.TargetLevelId is (1 or 2) and var map)
            EASUserSet($"last_rank_{map}", Text(Game.SimManager.CurrentSimLevelScore));
        EASUserAdd(isArea ? "total_up_area" : "total_up_item", 1);
    }

    public static void OnMusicianLvUp(int musicianId, string quality, int level, int fame) =>
        Report("singer_levelup", ("singer_id", musicianId), ("singer_quality", quality), ("singer_level_id", level), ("singer_fame", fame));

    public static void OnSingerChanged(string value) => EASUserSet("last_singer", value);

    public static void OnSingerGet(string source, int musicianId, MusicianQualityType quality, int number) =>
        Report("singerget", ("res_source", source), ("singer_id", musicianId), ("singer_quality", quality), ("number", number), ("last_amount", Game.MusicianManager.UnlockedMusicianCount));

    public static void OnGuide(string? step) => Report("guidance", ("step", step));
    public static void OnTask(int id, string stage) => Report("task", ("task_id", id), ("task_status", stage));
    public static void OnChapterTask(int questId, string stage) => Report("chapter_task", ("task_id", questId), ("task_status", stage));
    public static void OnChapterDailyTask(int taskId, string stage) => Report("daily_task", ("task_id", taskId), ("task_status", stage));

    public static void OnOrder(int orderId, bool isAd, string status, bool? isUseGem = null)
    {
        if (isUseGem is { } paid)
            Report("record_order", ("order_id", orderId), ("order_type", isAd ? "ad" : "normal"), ("order_status", status), ("is_usegem", paid ? 1 : 0));
        else
            Report("record_order", ("order_id", orderId), ("order_type", isAd ? "ad" : "normal"), ("order_status", status));
    }

    public static void OnWorldTour(int level, int actionId, string status) =>
        Report("NewWorldTour", ("tour_level", level), ("showaction_id", actionId), ("show_action_status", status));

    public static void OnMusicRankClaim(long rank_point, int rank_number) =>
        Report("music_rank_claim", ("rank_date", Account.GetTimePassDayFromFirstLogin()), ("rank_number", rank_number), ("rank_point", rank_point));

    public static void OnSevenSignRewardClaim(int whichDay, int type)
    {
        if (type is >= 0 and <= 2)
            Report("sevensign_reward_claim", ("reward_days", whichDay), ("rewards_type", type switch { 0 => "free", 1 => "ads", _ => "fees" }));
    }

    public static void OnOnlineTimeRewardClaim(int days, int times) => Report("onlinetime_reward_claim", ("onlinetime_days", days), ("reward_times", times));

    public static void OnActivityTaskDone(int activityId, int taskId, int dailyCurrencyReward, int challengeCurrencyReward) =>
        Report("activity_task_done", ("activity_id", activityId), ("activity_task_id", taskId), ("activity_task_dailyreward", dailyCurrencyReward), ("activity_task_challengereward", challengeCurrencyReward));

    public static void OnActivityShopItemPurchase(int shopItemId, int costDailyCurrency, int costChallengeCurrency) =>
        Report("activity_shop_purchase", ("activity_shopitem_id", shopItemId), ("daily_number", costDailyCurrency), ("challenge_number", costChallengeCurrency));

    public static void OnTheVocalTaskDone(int taskId, int showTicketRewardNumber) =>
        Report("thevocal_task_done", ("thevocal_task_id", taskId), ("thevocal_task_reward", showTicketRewardNumber));

    public static void OnTheVocalShopPurchase(int shopItemId, int costShowTicketNumber) =>
        Report("thevocal_shop_purchase", ("thevocal_shopitem_id", shopItemId), ("cost_number", costShowTicketNumber));

    public static void OnTheVocalStageStart(int themeId, int stageId) => Report("thevocal_level_start", ("theme_id", themeId), ("theme_level_id", stageId));
    public static void OnTheVocalRankClaim(int themeId, int finalRank) => Report("thevocal_rank_claim", ("theme_id", themeId), ("rank_number", finalRank));
    public static void OnTheVocalPerkAcquire(int stageId, int perkId) => Report("thevocal_buff_acquire", ("theme_level_id", stageId), ("buff_id", perkId));
    public static void OnTurntableTaskDone(int taskId, int rewardNumber) => Report("turntable_task_done", ("turntable_task_id", taskId), ("turntable_task_rewards", rewardNumber));
    public static void OnFirstOpenTurntableTime() => EASUserSetOnce("first_open_turntable_time", Now);
    public static void OnFirstTurntableIconTime() => EASUserSetOnce("first_turntable_icon_time", Now);
    public static void OnFirstPuzzleIconTime() => EASUserSetOnce("first_puzzle_icon_time", Now);

    /// <param name="qualityType">From 0; reported from 1.</param>
    public static void OnMusicCollectionPuzzlePieceGet(int qualityType, string source) => Report("puzzle_piece_get", ("piece_quality", qualityType + 1), ("res_source", source));
    public static void OnMusicCollectionPuzzleRewardAcquire(int puzzleId) => Report("puzzle_reward_acquire", ("puzzle_id", puzzleId));

    /// <inheritdoc cref="OnMusicCollectionPuzzlePieceGet"/>
    public static void OnMusicCollectionPuzzlePieceAssemble(int qualityType, int costCoinValue) =>
        Report("puzzle_piece_assemble", ("coin_cost", costCoinValue), ("piece_quality", qualityType + 1));
}
