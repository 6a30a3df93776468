namespace Festival.Game.Gacha;

/// <summary>The Sticker Album.</summary>
public sealed class MusicCollectionManager() : LockedFeature(
    [
        nameof(GameRecord.MusicCollectionSystemVersion), nameof(GameRecord.HasMusicCollectionSystemUnlock),
        nameof(GameRecord.CurrentCollectionCoin), nameof(GameRecord.runningMusicCollection),
        nameof(GameRecord.AdsBlindBoxAcquireTimesToday), nameof(GameRecord.LastFreeAdsBlindBoxAcquireTimestamp),
        nameof(GameRecord.PuzzlePieceRecords), nameof(GameRecord.FinishedPuzzleIds), nameof(GameRecord.PuzzleGroupRecords)
    ]);
