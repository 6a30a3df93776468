namespace Festival.Tests.Framework;

public sealed class RandomTests : IDisposable
{
    private readonly TestSession _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Draws_follow_their_weights()
    {
        const int Draws = 40_000;
        List<string> list = ["often", "never", "seldom"];
        var byWeight = new int[3];
        var byRate = new Dictionary<string, float> { ["often"] = 3, ["never"] = 0, ["seldom"] = 1 };
        var counts = list.ToDictionary(name => name, _ => 0);
        var whole = new int[5];
        for (int i = 0; i < Draws; i++)
        {
            byWeight[list.WeightedRandom([3, 0, 1, 99])]++;
            counts[GameUtility.RandomRate(byRate)!]++;
            whole[GameUtility.RandomInt(1, 4)]++;
        }
        Assert.Equal(0, byWeight[1] + counts["never"] + whole[0]);
        Assert.InRange(byWeight[0], Draws * 0.73, Draws * 0.77);
        Assert.InRange(counts["often"], Draws * 0.73, Draws * 0.77);
        Assert.All(whole[1..], count => Assert.InRange(count, Draws * 0.23, Draws * 0.27));
    }

    [Fact]
    public void Odd_weights_are_harmless()
    {
        List<int> list = [7, 8];
        Assert.Equal(0, list.WeightedRandom([5]));
        Assert.Equal(0, list.WeightedRandom([0, 0]));
        Assert.Equal(0, GameUtility.RandomRate(new Dictionary<int, float>()));
        Assert.Equal(5, GameUtility.RandomRate(new Dictionary<int, float> { [5] = 0 }));
        Assert.Equal(int.MaxValue, GameUtility.RandomInt(int.MaxValue, int.MaxValue));
    }
}
