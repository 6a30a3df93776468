namespace Festival.Game.Shop;

public sealed partial class ShopManager
{
    private readonly Dictionary<IAPId, int> _iapBuyTimes = [];
    private readonly Dictionary<int, int> _giftPacksBuyCountLeft = [];
    private readonly Dictionary<int, ShopPackUnlockRecord> _unlockRecords = [];
    private readonly Dictionary<int, ShopPackPushRecord> _pushRecords = [];
    private readonly List<ShopwindowMusicianData> _shopwindowMusicians = [];
    private readonly List<ShopWindowMusicianFragmentRecord> _shopwindowFragments = [];
    private int _shopwindowAdRefreshCount;
    private int _shopwindowDiscountCd;
    private int _shopwindowRefreshTotalTimes;
    private double _nextShopwindowAutoRefreshTime;
    private double _lastInShopExtraCashApplyTimeStamp;
    private int _inShopExtraCashAcquireCountToday;
    private GameRecord _loaded = new();

    public void Load(GameRecord record)
    {
        _loaded = record;
        bool isNew = record.shopVersion == ShopRecordVersion.NoVersion;
        _shopwindowAdRefreshCount = isNew ? AdParamConfig.Instance.ShopwindowAdRefreshDailyCount : record.shopwindowAdRefreshCount;
        _shopwindowDiscountCd = isNew ? AdParamConfig.Instance.ShopwindowDiscountRefreshCost : record.shopwindowDiscountCd;
        _shopwindowRefreshTotalTimes = record.shopwindowRefreshTotalTimes;
        _nextShopwindowAutoRefreshTime = record.nextShopwindowAutoRefreshTime;
        _lastInShopExtraCashApplyTimeStamp = record.LastInShopExtraCashApplyTimeStamp;
        _inShopExtraCashAcquireCountToday = record.InShopExtraCashAcquireCountToday;
        LoadGachaBoxes(record);
        Replace(_shopwindowMusicians, record.shopwindowMusicians);
        Replace(_shopwindowFragments, record.ShopWindowMusicianFragmentRecords);
        Replace(_iapBuyTimes, record.iapBuyTimes, static row => row.iapId, static row => row.count);
        Replace(_giftPacksBuyCountLeft, record.giftPacksBuyCountLeft, static row => row.id, static row => row.count);
        Replace(_unlockRecords, record.ShopPackUnlockRecords, static row => row.PackId, static row => row);
        // The clock may have been ahead then. Until that day no pack would come.
        Replace(_pushRecords, record.ShopPackPushRecords, static row => row.PackId, static row => row with { LastPushTimeStamp = Math.Min(row.LastPushTimeStamp, AppTimeUtil.GetNow()) });
    }

    public void GiveBack(GameRecord record, LostTime lost)
    {
        foreach (var before in lost.Before.ShopPackUnlockRecords)
            if (record.ShopPackUnlockRecords.IndexOf(before) is >= 0 and var index)
                record.ShopPackUnlockRecords[index] = before with { UnlockTimeStamp = lost.Move(before.UnlockTimeStamp) };
    }

    public void Save(GameRecord record)
    {
        record.shopVersion = _loaded.shopVersion == ShopRecordVersion.NoVersion ? ShopRecordVersion.Init : _loaded.shopVersion;
        record.shopwindowAdRefreshCount = _shopwindowAdRefreshCount;
        record.shopwindowDiscountCd = _shopwindowDiscountCd;
        record.shopwindowRefreshTotalTimes = _shopwindowRefreshTotalTimes;
        record.nextShopwindowAutoRefreshTime = _nextShopwindowAutoRefreshTime;
        record.LastInShopExtraCashApplyTimeStamp = _lastInShopExtraCashApplyTimeStamp;
        record.InShopExtraCashAcquireCountToday = _inShopExtraCashAcquireCountToday;
        record.shopwindowMusicians = [.. _shopwindowMusicians];
        record.ShopWindowMusicianFragmentRecords = [.. _shopwindowFragments];
        record.iapBuyTimes = [.. _iapBuyTimes.Select(static row => new IapBuyTimesRecordData { iapId = row.Key, count = row.Value })];
        record.giftPacksBuyCountLeft = [.. _giftPacksBuyCountLeft.Select(static row => new GiftPackBuyTimesLeftRecordData { id = row.Key, count = row.Value })];
        record.ShopPackUnlockRecords = [.. _unlockRecords.Values];
        record.ShopPackPushRecords = [.. _pushRecords.Values];

        SaveGachaBoxes(record);
        // Nothing asks for this while musicians come from auditions.
        record.isGachaKeyPackAutoPopToday = _loaded.isGachaKeyPackAutoPopToday;
    }

    private static void Replace<T>(List<T> kept, List<T> loaded)
    {
        kept.Clear();
        kept.AddRange(loaded);
    }

    private static void Replace<TRow, TKey, TValue>(Dictionary<TKey, TValue> kept, List<TRow> loaded, Func<TRow, TKey> key, Func<TRow, TValue> value) where TKey : notnull
    {
        kept.Clear();
        foreach (var row in loaded)
            kept[key(row)] = value(row);
    }
}
