namespace Festival.Game.Gacha;

/// <summary>The Sticker Album. Not open yet: it keeps what was saved and answers for a locked feature.</summary>
public sealed class MusicCollectionManager() : LockedFeature(
    [
        nameof(GameRecord.MusicCollectionSystemVersion), nameof(GameRecord.HasMusicCollectionSystemUnlock),
        nameof(GameRecord.CurrentCollectionCoin), nameof(GameRecord.runningMusicCollection),
        nameof(GameRecord.AdsBlindBoxAcquireTimesToday), nameof(GameRecord.LastFreeAdsBlindBoxAcquireTimestamp),
        nameof(GameRecord.PuzzlePieceRecords), nameof(GameRecord.FinishedPuzzleIds), nameof(GameRecord.PuzzleGroupRecords)
    ]);
