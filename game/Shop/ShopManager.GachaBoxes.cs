namespace Festival.Game.Shop;

// Boxes with one musician each: the way to new faces where there are no auditions.
public sealed partial class ShopManager
{
    private const int FirstMusician = 14, MostTries = 100;

    private int _gachaBoxOpenCount;
    private double _lastRefreshAdGachaBoxTime, _lastNoAdGachaBoxTime;

    /// <summary>Free boxes and boxes for adverts that are left in this period.</summary>
    public int AdGachaBoxCount { get; private set; }

    /// <summary>The next box needs no advert.</summary>
    public bool IsNoAdGachaBoxReady => AdGachaBoxCount > 0 && SavedMoment.Since(ref _lastNoAdGachaBoxTime) > AdParamConfig.Instance.NoAdGachaBoxCd;

    /// <summary>Until the next free box, or until there are new ones.</summary>
    public double NextGachaBoxSeconds => Math.Max(0, AdGachaBoxCount > 0
        ? AdParamConfig.Instance.NoAdGachaBoxCd - SavedMoment.Since(ref _lastNoAdGachaBoxTime)
        : AdParamConfig.Instance.RefreshAdGachaBoxCd - SavedMoment.Since(ref _lastRefreshAdGachaBoxTime));

    /// <summary>With a key, or for nothing.</summary>
    private bool HasAdGachaBoxToOpen => TutorialManager.IsGuideCompleted(TutorialManager.FirstGuide)
        && (IsNoAdGachaBoxReady || Enum.GetValues<GachaKeyType>().Any(static key => App.Instance.AccountManager.GetGachaKey(key) > 0));

    private static MusicianManager Musicians => App.Instance.MusicianManager;

    public static GachaBoxConfigData PriceOf(BoxMode box) => TableManager.Tables.TbGachaBoxConfig.DataList.Find(row => (int)row.GachaBoxType == (int)box)!;

    public static MusicianQualityType GetGachaQuality(GachaBoxType type)
    {
        var row = TableManager.Tables.TbGachaBoxPool.Get(type);
        return GameUtility.RandomRate(new Dictionary<MusicianQualityType, float>
        {
            [MusicianQualityType.C] = row.WeightC,
            [MusicianQualityType.B] = row.WeightB,
            [MusicianQualityType.A] = row.WeightA,
            [MusicianQualityType.S] = row.WeightS,
        });
    }

    /// <summary>For a key or, without one, for diamonds.</summary>
    /// <returns>Null when the player has neither.</returns>
    public GachaBoxMusicianInfo? BuyGachaBox(BoxMode box)
    {
        var row = PriceOf(box);
        var key = new GameCurrencyNum(CommonRewardType.GachaKeyB + (int)row.GachaKeyType, 1);
        var price = GameCurrencyUtility.Check(key) ? key : new(CommonRewardType.Diamond, row.DiamondCost);
        if (!GameCurrencyUtility.Check(price))
        {
            ShowShopDiamondsPopupPage(price.Num);
            return null;
        }
        using var save = new RecordTransaction(ETransactionName.GachaDoProcess);
        var musician = GainGachaBoxMusician(row.GachaBoxType, $"open_shop_box{1 + (int)row.GachaBoxType}");
        GameCurrencyUtility.Cost(price);
        Report(row.GachaBoxType, [price]);
        return musician;
    }

    public GachaBoxMusicianInfo? OpenFreeGachaBox()
    {
        if (!IsNoAdGachaBoxReady)
            return null;
        using var save = new RecordTransaction(ETransactionName.GachaDoProcess);
        _lastNoAdGachaBoxTime = AppTimeUtil.GetNow();
        return OpenWithoutPrice(advert: null);
    }

    /// <summary>The player has watched an advert for it.</summary>
    public GachaBoxMusicianInfo? OpenAdGachaBox() => AdGachaBoxCount == 0 ? null : OpenWithoutPrice(VideoSceneId.FreeGachaBox);

    private void CheckAdGachaBoxRefresh()
    {
        if (SavedMoment.Since(ref _lastRefreshAdGachaBoxTime) < AdParamConfig.Instance.RefreshAdGachaBoxCd)
            return;
        (_lastRefreshAdGachaBoxTime, AdGachaBoxCount) = (AppTimeUtil.GetNow(), AdParamConfig.Instance.AdGachaBoxCount);
    }

    private void LoadGachaBoxes(GameRecord record)
    {
        (_gachaBoxOpenCount, AdGachaBoxCount) = (record.gachaBoxOpenCount, record.adGachaBoxCount);
        (_lastRefreshAdGachaBoxTime, _lastNoAdGachaBoxTime) = (record.lastRefreshAdGachaBoxTime, record.lastNoAdGachaBoxTime);
    }

    private void SaveGachaBoxes(GameRecord record)
    {
        (record.gachaBoxOpenCount, record.adGachaBoxCount) = (_gachaBoxOpenCount, AdGachaBoxCount);
        (record.lastRefreshAdGachaBoxTime, record.lastNoAdGachaBoxTime) = (_lastRefreshAdGachaBoxTime, _lastNoAdGachaBoxTime);
    }

    private GachaBoxMusicianInfo OpenWithoutPrice(VideoSceneId? advert)
    {
        using var save = new RecordTransaction(ETransactionName.GachaDoProcess);
        AdGachaBoxCount--;
        var musician = GainGachaBoxMusician(GachaBoxType.MusicianBoxB, "singer_treasure_box");
        Report(GachaBoxType.MusicianBoxB, [], advert);
        return musician;
    }

    private static void Report(GachaBoxType type, List<GameCurrencyNum> price, VideoSceneId? advert = null) =>
        AnalyticsManager.OnGachaBoxOpen("旧版", 1 + (int)type, number: 1, price, advert);

    /// <summary>Inside the transaction of what pays for it.</summary>
    /// <param name="source">As reports name it.</param>
    private GachaBoxMusicianInfo GainGachaBoxMusician(GachaBoxType type, string source)
    {
        bool isFirst = _gachaBoxOpenCount == 0;
        var quality = isFirst ? MusicianQualityType.B : GetGachaQuality(type);
        var musician = GainFixedMusician(isFirst ? FirstMusician : FindMusician(quality));
        _gachaBoxOpenCount++;
        var extra = TableManager.Tables.TbOldGachaExtraRewardInfo.GetOrDefault(quality)?.ExtraReward;
        if (extra != null)
            RewardManager.Pay(ETransactionName.GachaApplyReward, extra.Type, extra.Num);
        MessageSystem.Send(new DeedEvent(Deed.OpenGachaBox));
        AnalyticsManager.OnMusicianWon(source, musician);
        return musician with { musicianQualityType = quality, ObtainedExtraReward = extra };
    }

    /// <summary>The first boxes try hard to hold somebody new.</summary>
    private int FindMusician(MusicianQualityType quality)
    {
        int musician = GetRandomMusicianByQuality(quality);
        bool isChoosy = _gachaBoxOpenCount < MusicianSystemConfig.Instance.UnSameCount && Musicians.UnlockedMusicianCount < Musicians.TotalMusicianCount;
        for (int tries = 1; isChoosy && tries < MostTries && Musicians.IsMusicianUnlocked(musician); tries++)
            musician = GetRandomMusicianByQuality(quality);
        return musician;
    }
}
