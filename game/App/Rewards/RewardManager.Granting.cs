namespace Festival.Game;

// Puts every reward where it belongs.
public sealed partial class RewardManager
{
    /// <param name="needMessage">Off where a flight updates the counter when it lands.</param>
    /// <returns>False when nobody pays such a reward: it is not shown as received.</returns>
    private static bool Grant(RewardResult result, List<int>? parameters, bool needMessage)
    {
        var app = App.Instance;
        var (account, sim, musicians) = (app.AccountManager, app.SimManager, app.MusicianManager);
        int value = result.rawValue;
        switch (result.rewardType)
        {
            case CommonRewardType.Cash:
                result.resultValue = sim.GetTotalProfitByRealTime(value);
                sim.AddCash(result.resultValue, needMessage);
                break;
            case CommonRewardType.ShopAssistant:
                GrantAssistant(result, needMessage);
                break;
            case CommonRewardType.RandomMusicianB:
                GrantRandomMusicians(result, MusicianQualityType.B);
                break;
            case CommonRewardType.RandomMusicianA:
                GrantRandomMusicians(result, MusicianQualityType.A);
                break;
            case CommonRewardType.RandomMusicianS:
                GrantRandomMusicians(result, MusicianQualityType.S);
                break;
            case CommonRewardType.Musician:
                GrantMusician(result, parameters);
                break;
            case CommonRewardType.NoAds:
                account.SetNoAds(true);
                AnalyticsManager.OnNoAdChanged(true);
                break;
            case CommonRewardType.GrowthFund:
                sim.GrowthFund.Unlock(isBase: true);
                break;
            case CommonRewardType.LuxuryFund:
                sim.GrowthFund.Unlock(isBase: false);
                break;
            case CommonRewardType.WorldTourFund:
                sim.WorldTourFund.Unlock(isBase: true);
                break;
            case CommonRewardType.AdvancedWorldTourFund:
                sim.WorldTourFund.Unlock(isBase: false);
                break;
            case CommonRewardType.WeeklyPack:
                account.ActiveWeeklyPack();
                break;
            case CommonRewardType.LikeRealMinutes:
                result.resultValue = app.LikesCollectManager.EvaluateLikesGenerateInRealMinutes(value);
                account.AddLike(result.resultValue, needMessage);
                break;
            case CommonRewardType.MusicianFragmentC:
                musicians.AddMusicianFragment(MusicianQualityType.C, value);
                break;
            case CommonRewardType.MusicianFragmentB:
                musicians.AddMusicianFragment(MusicianQualityType.B, value);
                break;
            case CommonRewardType.MusicianFragmentA:
                musicians.AddMusicianFragment(MusicianQualityType.A, value);
                break;
            case CommonRewardType.MusicianFragmentS:
                musicians.AddMusicianFragment(MusicianQualityType.S, value);
                break;
            case >= CommonRewardType.MysteryBoxesStar1 and <= CommonRewardType.MysteryBoxesStar4:
                result.boxes = app.MusicCollectionManager.OpenBlindBox([(MusicCollectionManager.BoxOf(result.rewardType)!.Value, value)]);
                break;
            case var reward when Currency.Of(reward) is { } currency:
                account.Add(currency.Type, value, needMessage);
                break;
            default:
                Log.Error($"Nobody grants a reward of the kind {result.rewardType}.");
                return false;
        }
        return true;
    }

    private static void GrantAssistant(RewardResult result, bool needMessage)
    {
        var account = App.Instance.AccountManager;
        var row = TableManager.Tables.TbShopAssistant.Get(result.rawValue);
        result.isAssistantConvert = account.IsShopAssistantSoldOut(row.Id);
        if (result.isAssistantConvert)
        {
            result.resultValue = row.Diamond;
            account.AddDiamond(row.Diamond, needMessage);
        }
        else
        {
            account.AddShopAssistant(row.Id);
        }
    }

    private static void GrantRandomMusicians(RewardResult result, MusicianQualityType quality)
    {
        for (int i = 0; i < result.rawValue; i++)
            result.musicianInfos.Add(App.Instance.ShopManager.GainFixedMusician(ShopManager.GetRandomMusicianByQuality(quality)));
    }

    private static void GrantMusician(RewardResult result, List<int>? parameters)
    {
        if (parameters is not [int level, ..])
        {
            result.musicianInfos.Add(App.Instance.ShopManager.GainFixedMusician(result.rawValue));
            return;
        }
        var musicians = App.Instance.MusicianManager;
        musicians.UnlockMusician(result.rawValue, level);
        // They bring all that they have learned, also to those who knew them before.
        result.musicianInfos.Add(new(result.rawValue, isNew: true, musicians.GetMusicianModel(result.rawValue)!.QualityType));
    }
}
