namespace Festival.Game.Shop;

/// <summary>Packs, keys, assistants and the shop window.</summary>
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
    /// <returns>0 when nobody has that quality.</returns>
    public static int GetRandomMusicianByQuality(MusicianQualityType musicianQualityType)
    {
        var candidates = TableManager.Tables.TbMusicianInfo.DataList.Where(row => row.QualityType == musicianQualityType).ToList();
        return candidates.Count == 0 ? 0 : candidates[GameUtility.RandomInt(0, candidates.Count - 1)].Id;
    }

    /// <summary>Unlocks a musician; one who is already there brings a fragment instead.</summary>
    public GachaBoxMusicianInfo GainFixedMusician(int musicianId)
    {
        var musicians = App.Instance.MusicianManager;
        bool isNew = !musicians.IsMusicianUnlocked(musicianId);
        musicians.UnlockMusician(musicianId);
        return new(musicianId, isNew);
    }

    /// <summary>No pack has been offered yet, so none was missed.</summary>
    public bool IsPackExpiredAndUnpurchased(int packId) => false;

    /// <summary>Offers what is missing to a price in diamonds.</summary>
    public void ShowShopDiamondsPopupPage(int diamondsNeedTotal) =>
        GameMessageManager.AddHintToast(new(DescriptionIdt: GameMessageConfig.Instance.HintToast_DiamondNotEnoughIdt, MessageId: 2));

    /// <summary>The player has just run short of something that a pack brings.</summary>
    public void TriggerShopPackPushTiming(int pushTimingTypeId) { }

    public void EnterShopPage(ShopPageTagId tag) => Enter();
    public void EnterGameLevel() { }
    public void UpdateMainPageShopRedDot() { }
}
