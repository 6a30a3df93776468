namespace Festival.Game.Shop;

public enum ShopRecordVersion { NoVersion, Init, EndPosition }

public struct ShopwindowMusicianData
{
    [KeyOf<MusicianInfoData>] public int id;
    public bool isDiscount;
    public bool isBuy;
}

public struct ShopWindowMusicianFragmentRecord
{
    [RowKey] public int id;
    public bool IsOnSale;
    public int PurchaseCount;
}

public struct IapBuyTimesRecordData
{
    [RowKey] public IAPId iapId;
    public int count;
}

public struct GiftPackBuyTimesLeftRecordData
{
    [RowKey, KeyOf<GiftPackData>] public int id;
    public int count;
}

public struct ShopPackUnlockRecord
{
    [RowKey] public int PackId;
    public double UnlockTimeStamp;
}

public struct ShopPackPushRecord
{
    [RowKey] public int PackId;
    public int PushedTimes;
    public double LastPushTimeStamp;
}
