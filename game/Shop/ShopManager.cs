namespace Festival.Game.Shop;

/// <summary>Packs, keys, assistants and the shop window. Not open yet: it keeps what was saved and answers for a locked feature.</summary>
public sealed class ShopManager() : LockedFeature(
    [
        nameof(GameRecord.shopVersion), nameof(GameRecord.gachaBoxOpenCount), nameof(GameRecord.lastRefreshAdGachaBoxTime),
        nameof(GameRecord.lastNoAdGachaBoxTime), nameof(GameRecord.adGachaBoxCount), nameof(GameRecord.shopwindowAdRefreshCount),
        nameof(GameRecord.shopwindowDiscountCd), nameof(GameRecord.shopwindowRefreshTotalTimes),
        nameof(GameRecord.nextShopwindowAutoRefreshTime), nameof(GameRecord.shopwindowMusicians),
        nameof(GameRecord.ShopWindowMusicianFragmentRecords), nameof(GameRecord.iapBuyTimes), nameof(GameRecord.giftPacksBuyCountLeft),
        nameof(GameRecord.isGachaKeyPackAutoPopToday), nameof(GameRecord.LastInShopExtraCashApplyTimeStamp),
        nameof(GameRecord.InShopExtraCashAcquireCountToday), nameof(GameRecord.ShopPackUnlockRecords),
        nameof(GameRecord.ShopPackPushRecords)
    ])
{
    public void EnterGameLevel() { }
    public void UpdateMainPageShopRedDot() { }
}
