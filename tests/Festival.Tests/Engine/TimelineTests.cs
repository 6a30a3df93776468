namespace Festival.Tests.Engine;

public sealed class TimelineTests
{
    /// <summary>Two hops to the right, then on its head: each begins where the one before has ended.</summary>
    [Fact]
    public void A_moment_looks_the_same_whether_it_was_played_skipped_to_or_returned_to()
    {
        using var test = new TestSession();
        var (line, box) = Make(
            new MoveCue { On = "box", At = 1, Seconds = 1, To = new(2, 0, 0), Hop = 1, Ease = Ease.Linear },
            new MoveCue { On = "box", At = 2, Seconds = 1, To = new(4, 0, 0), Ease = Ease.Linear },
            new MoveCue { On = "box", At = 2.5f, Seconds = 1, Turn = new(0, 0, 180), Ease = Ease.Linear });

        line.Play();
        for (int i = 0; i < 11; i++)
            test.Frame(0.25);
        var played = (box.LocalPosition, box.LocalRotation);
        Assert.Equal(new(3.5f, 0, 0), box.LocalPosition);

        line.Time = 1.5f;
        Assert.Equal(new(1, 1, 0), box.LocalPosition);
        line.Time = 2.75f;
        Assert.Equal(played, (box.LocalPosition, box.LocalRotation));
    }

    [Fact]
    public void Code_hears_of_its_moment_once_a_round_also_when_it_is_skipped()
    {
        using var test = new TestSession();
        int calls = 0, ends = 0;
        var (line, _) = Make(new CallCue { At = 1, Do = () => calls++ });
        line.Seconds = 2;
        line.Completed += () => ends++;

        line.Play();
        line.Time = 1.5f;
        for (int i = 0; i < 3; i++)
            test.Frame(0.25);
        Assert.Equal((1, 1, false), (calls, ends, line.IsPlaying));

        line.Loops = true;
        line.Play();
        for (int i = 0; i < 18; i++)
            test.Frame(0.25);
        Assert.Equal((3, 1), (calls, ends));
    }

    private static (Timeline Line, SceneObject Box) Make(params Cue[] cues)
    {
        var stage = new SceneObject("stage", Session.Current.World.Persistent.Root);
        var box = new SceneObject("box", stage);
        var line = stage.AddComponent<Timeline>();
        line.Cues.AddRange(cues);
        return (line, box);
    }
}
