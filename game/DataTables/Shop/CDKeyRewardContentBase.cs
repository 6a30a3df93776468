namespace Festival.Game.DataTables;

/// <summary>A kind of thing that a gift code can hold.</summary>
public abstract class CDKeyRewardContentBase : TableBean;

public sealed class CDKeyRewardContent_Cash : CDKeyRewardContentBase;
public sealed class CDKeyRewardContent_Gold : CDKeyRewardContentBase;
public sealed class CDKeyRewardContent_Diamond : CDKeyRewardContentBase;
public sealed class CDKeyRewardContent_Album : CDKeyRewardContentBase;
public sealed class CDKeyRewardContent_GachaKeyB : CDKeyRewardContentBase;
public sealed class CDKeyRewardContent_GachaKeyA : CDKeyRewardContentBase;
public sealed class CDKeyRewardContent_GachaKeyS : CDKeyRewardContentBase;
public sealed class CDKeyRewardContent_AdTicket : CDKeyRewardContentBase;
public sealed class CDKeyRewardContent_MusicianFragmentB : CDKeyRewardContentBase;
public sealed class CDKeyRewardContent_MusicianFragmentA : CDKeyRewardContentBase;
public sealed class CDKeyRewardContent_MusicianFragmentS : CDKeyRewardContentBase;

public sealed class CDKeyRewardContent_Musician : CDKeyRewardContentBase
{
    public int MusicianId;
    public MusicianInfoData? MusicianId_Ref;
}

public sealed class CDKeyRewardContent_ShopPack : CDKeyRewardContentBase
{
    public int ShopPackId;
    public GiftPackData? ShopPackId_Ref;
}
