using Festival.Game.DataTables;
using static Festival.Content.CommonRewards;
using static Festival.Game.DataTables.CommonRewardType;

namespace Festival.Content;

/// <summary>Small presents for coming back, and for staying.</summary>
internal sealed class SignInRows : TableRows
{
    protected override void Fill()
    {
        SignIn(1, Pay(Diamond, 15), Pay(Gold, 5), Pay(Album, 10));
        SignIn(2, Pay(Gold, 30), Pay(Album, 5), Pay(Gold, 10));
        SignIn(3, Pay(Album, 30), Pay(Gold, 5), Pay(Album, 10));
        SignIn(4, Pay(GachaKeyB, 1), Pay(Album, 5), Pay(GachaKeyB, 1));
        SignIn(5, Pay(Diamond, 40), Pay(Gold, 5), Pay(Gold, 10));
        SignIn(6, Pay(Album, 40), Pay(Gold, 5), Pay(Album, 10));
        SignIn(7, Pay(GachaKeyA, 1), Pay(Album, 10), Pay(GachaKeyA, 1));
        // The first week's average, without its keys.
        Add(Tables.TbSevenDaySignInLoopReward, new() { Id = 1, LoopRewardTypes = [Diamond, Album], LoopRewardCounts = [8, 10] });

        Minutes(1, 5, Gold, 5);
        Minutes(2, 10, Diamond, 3);
        Minutes(3, 20, Album, 10);
        Minutes(4, 30, Diamond, 4);
        Minutes(5, 45, Gold, 15);
        Minutes(6, 60, Diamond, 5);

        // Each opens after so many more of the six above on the same day.
        Video(2001, 2, Gold, 5);
        Video(2002, 2, Album, 5);
        Video(2003, 2, Diamond, 2);

        // The piggy bank counts them over two weeks; half of all days fill it.
        Bank(3001, 10, 5);
        Bank(3002, 15, 10);
        Bank(3003, 17, 15);
    }

    private void SignIn(int day, CommonRewardData free, CommonRewardData video, CommonRewardData bought) =>
        Add(Tables.TbSevenDaySignInReward, new() { Id = day, Day = day, FreeReward = free, WatchAdReward = video, PurchaseReward = bought });

    private void Minutes(int id, int minutes, CommonRewardType reward, int value) =>
        Add(Tables.TbOnlineDurationFreeReward, new() { Id = id, Time = 60 * minutes, FreeOnlineDesc = "OnlineDuration_Free_Desc", FreeReward = [Pay(reward, value)] });

    private void Video(int id, int rewards, CommonRewardType reward, int value) =>
        Add(Tables.TbOnlineDurationAdReward, new() { Id = id, Number = rewards, AdReward = [Pay(reward, value)], IconIndex = id - 2000 });

    private void Bank(int id, int rewards, int diamonds) =>
        Add(Tables.TbOnlineDurationPaidReward, new() { Id = id, Number = rewards, PaidReward = Pay(Diamond, diamonds) });
}
