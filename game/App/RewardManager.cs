namespace Festival.Game;

/// <summary>Puts every reward where it belongs, and knows how it looks.</summary>
public sealed partial class RewardManager : Component
{
    /// <summary>Grants one reward and tells the callback at once what it came to.</summary>
    /// <param name="needMessage">Off where a flight updates the counter when it lands.</param>
    public void ApplyReward(CommonRewardType type, int value, List<int>? intParameterList = null, Action<RewardResult>? callback = null, bool needMessage = true)
    {
        var result = new RewardResult(type, value, value);
        Grant(result, intParameterList, needMessage);
        callback?.Invoke(result);
    }

    public void ApplyRewards(List<CommonRewardData>? rewards, Action<List<RewardResult>>? callback = null, bool needMessage = true)
    {
        var results = new List<RewardResult>();
        foreach (var reward in rewards ?? [])
            ApplyReward(reward.RewardType, reward.Value, reward.IntParameterList, results.Add, needMessage);
        callback?.Invoke(results);
    }

    private static void Grant(RewardResult result, List<int>? parameters, bool needMessage)
    {
        var app = App.Instance;
        var (account, sim, musicians) = (app.AccountManager, app.SimManager, app.MusicianManager);
        int value = result.rawValue;
        switch (result.rewardType)
        {
            case CommonRewardType.Diamond:
                account.AddDiamond(value, needMessage);
                break;
            case CommonRewardType.Cash:
                result.resultValue = sim.GetTotalProfitByRealTime(value);
                sim.AddCash(result.resultValue, needMessage);
                break;
            case CommonRewardType.CashFixed:
                sim.AddCash(value, needMessage);
                break;
            case CommonRewardType.Album:
                account.AddAlbum(value);
                break;
            case CommonRewardType.Gold:
                account.AddGold(value, needMessage);
                break;
            case CommonRewardType.GachaKeyB:
                account.AddGachaKey(GachaKeyType.B, value);
                break;
            case CommonRewardType.GachaKeyA:
                account.AddGachaKey(GachaKeyType.A, value);
                break;
            case CommonRewardType.GachaKeyS:
                account.AddGachaKey(GachaKeyType.S, value);
                break;
            case CommonRewardType.ShopAssistant:
                GrantAssistant(result);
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
                sim.SetBaseFundUnlocked(true);
                break;
            case CommonRewardType.LuxuryFund:
                sim.SetAdvancedFundUnlocked(true);
                break;
            case CommonRewardType.WorldTourFund:
                sim.SetWorldTourBaseFundUnlocked(true);
                break;
            case CommonRewardType.AdvancedWorldTourFund:
                sim.SetAdvancedWorldTourFundUnlocked(true);
                break;
            case CommonRewardType.WeeklyPack:
                account.ActiveWeeklyPack();
                break;
            case CommonRewardType.AdTicket:
                account.AddAdTicket(value, needMessage);
                break;
            case CommonRewardType.NormalDv:
                sim.AddDv(DvType.NormalDv, value);
                break;
            case CommonRewardType.AdvancedDv:
                sim.AddDv(DvType.AdvancedDv, value);
                break;
            case CommonRewardType.Like:
                account.AddLike(value, needMessage);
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
            case CommonRewardType.ShowTicket:
                account.AddShowTicket(value);
                break;
            case CommonRewardType.Tape:
                account.AddTape(value);
                break;
            case CommonRewardType.RaffleTicket:
                app.TurntableManager.AddRaffleTickets(value, true);
                break;
            case CommonRewardType.Starlight:
                account.AddStarlight(value);
                break;
            case CommonRewardType.HighStarlight:
                account.AddHighStarlight(value);
                break;
            default:
                // Passes, collections and mystery boxes are granted by the features that offer them.
                break;
        }
    }

    private static void GrantAssistant(RewardResult result)
    {
        var account = App.Instance.AccountManager;
        var row = TableManager.Tables.TbShopAssistant.Get(result.rawValue);
        result.isAssistantConvert = account.IsShopAssistantSoldOut(row.Id);
        if (result.isAssistantConvert)
        {
            result.resultValue = row.Diamond;
            account.AddDiamond(row.Diamond);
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
        App.Instance.MusicianManager.UnlockMusician(result.rawValue, level);
        result.musicianInfos.Add(new(result.rawValue, isNew: true));
    }
}
