namespace Festival.Game.Shop;

public enum ShopRecordVersion { NoVersion, Init, EndPosition }

public struct ShopwindowMusicianData
{
    public int id;
    public bool isDiscount;
    public bool isBuy;
}

public struct ShopWindowMusicianFragmentRecord
{
    public int id;
    public bool IsOnSale;
    public int PurchaseCount;
}

public struct IapBuyTimesRecordData
{
    public IAPId iapId;
    public int count;
}

public struct GiftPackBuyTimesLeftRecordData
{
    public int id;
    public int count;
}

public struct ShopPackUnlockRecord
{
    public int PackId;
    public double UnlockTimeStamp;
}

public struct ShopPackPushRecord
{
    public int PackId;
    public int PushedTimes;
    public double LastPushTimeStamp;
}
