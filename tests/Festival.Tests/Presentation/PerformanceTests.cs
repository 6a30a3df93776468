namespace Festival.Tests.Presentation;

public sealed class PerformanceTests
{
    [Fact]
    public void The_chosen_quality_is_kept()
    {
        using var game = GameHost.Start(new GameOptions { SkipGuides = true });
        Assert.Equal(PerformanceConfig.Instance.DefaultQualityLevel, PerformanceManager.CurrQualityLevelIndex);
        PerformanceManager.SetQualityLevel(0);
        Assert.False(game.Session.Graphics.HasSoftShadows);
        using var morning = game.Reopen(TimeSpan.FromHours(10));
        Assert.Equal(0, PerformanceManager.CurrQualityLevelIndex);
        Assert.False(morning.Session.Graphics.HasSoftShadows);
    }

    [Theory]
    [InlineData(11.9f, 0)]
    [InlineData(12, 1)]
    public void Visitors_are_plainer_from_far_away(float cameraSize, int expected)
    {
        using var game = GameHost.Start(new GameOptions { SkipGuides = true });
        App.Instance.MainCamera.FollowsVirtualCameras = false;
        App.Instance.MainCamera.Size = cameraSize;
        PerformanceManager.Update();
        Assert.Equal(expected, PerformanceManager.CurrentLodLevel);
    }
}
