namespace Festival.Tests.Presentation;

public sealed class SimpleAnimationTests : IDisposable
{
    private readonly TestSession _session = new();
    private readonly SimpleAnimation _animation;
    private readonly List<string> _ended = [];

    public SimpleAnimationTests()
    {
        var thing = new SceneObject("Pane");
        thing.AddComponent<Panel>();
        _animation = thing.AddComponent<SimpleAnimation>();
        _animation.Clips = [new() { PlayName = "SlideIn", Clip = "slideIn" }, new() { PlayName = "SlideOut", Clip = "slideOut" }];
        _animation.OnClipEnd = clip => _ended.Add(clip.PlayName);
        thing.SetParent(CanvasRoot.Current.Root);
    }

    private float X => _animation.Object.Widget!.Offset.X;

    [Fact]
    public void A_clip_turns_round_where_it_stands()
    {
        _animation.Play("SlideIn");
        Play(0.2);
        float time = _animation.CurrentClipTime;
        _animation.BackwardPlay("SlideIn");
        Assert.Equal(time, _animation.CurrentClipTime);
        Play(1);
        Assert.Equal(-320, X, 0.01f);
        Assert.Equal(["SlideIn"], _ended);
    }

    [Fact]
    public void Another_clip_begins_from_the_same_rest()
    {
        _animation.Play("SlideIn");
        Play(0.1);
        _animation.Play("SlideOut");
        Play(1);
        Assert.Equal(-320, X, 0.01f);
        Assert.Equal(["SlideIn", "SlideOut"], _ended);
    }

    [Fact]
    public void The_end_of_a_clip_may_switch_its_object_off()
    {
        _animation.OnClipEnd += _ => _animation.Object.SetActive(false);
        _animation.Play("SlideIn");
        Play(1);
        Assert.Equal(["SlideIn"], _ended);
    }

    [Theory]
    [InlineData(WrapMode.Loop)]
    [InlineData(WrapMode.PingPong)]
    public void Some_clips_never_end(WrapMode mode)
    {
        _animation.Play("SlideIn", wrapMode: mode);
        Play(5);
        Assert.True(_animation.IsPlaying);
        Assert.InRange(_animation.CurrentClipTime, 0, 0.35f);
    }

    public void Dispose() => _session.Dispose();

    private void Play(double seconds)
    {
        for (; seconds > 0; seconds -= 1 / 30.0)
            _session.Frame();
    }
}
