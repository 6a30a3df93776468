namespace Festival.Game.Shop;

/// <summary>Packs, keys, assistants and the shop window.</summary>
public sealed partial class ShopManager() : LockedFeature(
    [
        nameof(GameRecord.shopVersion), nameof(GameRecord.shopwindowAdRefreshCount),
        nameof(GameRecord.shopwindowDiscountCd), nameof(GameRecord.shopwindowRefreshTotalTimes),
        nameof(GameRecord.nextShopwindowAutoRefreshTime), nameof(GameRecord.shopwindowMusicians),
        nameof(GameRecord.ShopWindowMusicianFragmentRecords), nameof(GameRecord.iapBuyTimes), nameof(GameRecord.giftPacksBuyCountLeft),
        nameof(GameRecord.isGachaKeyPackAutoPopToday), nameof(GameRecord.LastInShopExtraCashApplyTimeStamp),
        nameof(GameRecord.InShopExtraCashAcquireCountToday), nameof(GameRecord.ShopPackUnlockRecords),
        nameof(GameRecord.ShopPackPushRecords)
    ])
{
    /// <summary>No pack has been offered yet, so none was missed.</summary>
    public bool IsPackExpiredAndUnpurchased(int packId) => false;

    /// <summary>Offers what is missing to a price in diamonds.</summary>
    public void ShowShopDiamondsPopupPage(int diamondsNeedTotal) =>
        GameMessageManager.AddHintToast(new(DescriptionIdt: GameMessageConfig.Instance.HintToast_DiamondNotEnoughIdt, MessageId: 2));

    /// <summary>Offers the keys that are missing to a draw.</summary>
    public void ShowShopGachaPopupPage(GachaPoolModel pool, GameCurrencyNum missing) => Enter();

    /// <summary>The player has just run short of something that a pack brings.</summary>
    public void TriggerShopPackPushTiming(int pushTimingTypeId) { }

    public void EnterShopPage(ShopPageTagId tag) => Enter();
    public void EnterGameLevel() { }
    public void UpdateMainPageShopRedDot() { }
}
