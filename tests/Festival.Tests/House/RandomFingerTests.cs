namespace Festival.Tests.House;

public sealed class RandomFingerTests
{
    /// <summary>The bench taps on for as long as one likes.</summary>
    private const int Taps = 400;

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Whatever_a_player_taps_nothing_goes_wrong(int seed)
    {
        using var game = RandomFinger.Start(seed);
        Assert.Null(new RandomFinger(game, seed).Play(Taps));
    }
}
