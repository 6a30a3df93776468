namespace Festival.Game.DataTables;

/// <summary>A pack on offer: what buys it, who sees it and when the game points to it.</summary>
public sealed class GiftPackData : TableBean
{
    public int Id;
    [TextId] public string PackNameIDT = "";

    /// <summary>The page that sells it by itself, if one does.</summary>
    public UIPageId? Page;

    /// <summary>-1: as often as one likes.</summary>
    public int TimesLimit;

    /// <summary>1: can be bought again every day.</summary>
    public int Refresh;
    [KeyOf<LevelDataInfo>] public int? BelongedLevelId;

    /// <summary>The first is the pack's product; further ones get buttons of their own.</summary>
    public List<GiftPackIapData> IapDataList = [];
    public bool NeedConditionToUnlock;
    public List<UnlockConditionBase> UnlockConditions = [];

    /// <summary>Minutes.</summary>
    public int? UnlockDuration;
    public bool NeedExternalDisplay;
    public List<UnlockConditionBase> ExternalDisplayTriggerCondition = [];
    [Address] public string ExternalDisplayIconPath = "";
    public bool NeedPackPush;
    public int PushPriority;
    public List<ShopPackPushTiming> PresetPushTiming = [];
    public int PushTimes;

    /// <summary>1: the pushes are counted anew every day.</summary>
    public int PushTimesRecoveryType;

    /// <summary>Minutes.</summary>
    public int PushCoolDown;
}

public sealed class GiftPackIapData : TableBean
{
    public IAPId IapId;
    public IapData? IapId_Ref;
    public int DiscountPercent;
}
