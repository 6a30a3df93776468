namespace Festival.Tests.Engine;

public sealed class SequenceTests
{
    private static readonly SequenceData Hop = new(
    [
        new(null, SequenceProperty.Y, 0, 10, 0, 1, Ease.Linear, 0),
        new(null, SequenceProperty.Y, 10, 0, 1, 1, Ease.Linear, 0),
        new("hat", SequenceProperty.Scale, 1, 3, 0, 2, Ease.Linear, 0),
    ]);

    [Fact]
    public void It_plays_both_ways_from_where_its_objects_stand()
    {
        using var test = new TestSession();
        var (dancer, sequence) = MakeDancer();
        int ends = 0;
        sequence.Completed += () => ends++;

        Time.Scale = 0;
        sequence.Restart();
        test.Frame(0.5);
        Assert.Equal(105, dancer.LocalPosition.Y, 3);
        test.Frame(1);
        Assert.Equal(105, dancer.LocalPosition.Y, 3);
        Assert.Equal(5, dancer.Find("hat")!.LocalScale.X, 3);
        sequence.PlayBackward();
        test.Frame(1);
        Assert.Equal((105, 0), (MathF.Round(dancer.LocalPosition.Y), ends));
        test.Frame(1);
        Assert.Equal((100, 1), (MathF.Round(dancer.LocalPosition.Y), ends));
    }

    [Fact]
    public void Only_a_natural_end_or_complete_reports_it()
    {
        using var test = new TestSession();
        var (dancer, sequence) = MakeDancer();
        int ends = 0;
        sequence.Completed += () => ends++;

        sequence.Restart();
        test.Frame(0.7);
        sequence.Reset();
        Assert.Equal((100, 0), (dancer.LocalPosition.Y, ends));
        sequence.Progress = 0.5f;
        Assert.Equal(110, dancer.LocalPosition.Y);
        sequence.Restart();
        dancer.SetActive(false);
        test.Frame(1);
        test.Frame(1);
        Assert.Equal(1, ends);
        sequence.Data = SequenceData.Empty;
        sequence.Restart();
        Assert.Equal(2, ends);
    }

    private static (SceneObject Dancer, Sequence Sequence) MakeDancer()
    {
        var dancer = new SceneObject("dancer", Session.Current.World.Persistent.Root) { LocalPosition = new(0, 100, 0) };
        _ = new SceneObject("hat", dancer) { LocalScale = new(2, 2, 2) };
        var sequence = dancer.AddComponent<Sequence>();
        sequence.Data = Hop;
        return (dancer, sequence);
    }
}
