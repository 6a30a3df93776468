namespace Festival.Tests.Core;

public sealed class RewardTests
{
    [Fact]
    public void What_was_granted_is_shown_once_and_told_when_it_is_taken()
    {
        using var game = GameHost.Start(new GameOptions { SkipGuides = true });
        long diamonds = App.Instance.AccountManager.GetDiamond;
        var results = new List<RewardResult>();
        App.Instance.RewardManager.ApplyRewards(
            [new() { RewardType = CommonRewardType.Diamond, Value = 120 }, new() { RewardType = CommonRewardType.Tape, Value = 20 }, new() { RewardType = CommonRewardType.GrowthFund, Value = 1 }],
            results.AddRange);
        Assert.Equal(diamonds + 120, App.Instance.AccountManager.GetDiamond);

        int taken = 0;
        RewardManager.ShowRewardsDialogPage(results, "For you", () => taken++);
        game.Run(1);
        Assert.Equal(["x120", "x20"], game.Texts().Where(static text => text.StartsWith('x')).TakeLast(2));
        game.Tap("RewardsDialogPage/GetButton");
        Assert.Equal(1, taken);
    }
}
