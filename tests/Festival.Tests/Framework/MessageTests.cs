namespace Festival.Tests.Framework;

public sealed class MessageTests : IDisposable
{
    private readonly TestSession _game = new();
    private readonly List<string> _heard = [];

    public void Dispose() => _game.Dispose();

    private readonly record struct Bell(int Rings);

    private void First(Bell bell) => _heard.Add($"first {bell.Rings}");
    private void Second(Bell bell) => _heard.Add($"second {bell.Rings}");

    private void LeavesAndCalls(Bell bell)
    {
        MessageSystem.UnRegister<Bell>(Second);
        MessageSystem.Register<Bell>(First);
    }

    [Fact]
    public void The_latest_equal_registration_goes_first()
    {
        MessageSystem.Register<Bell>(First);
        MessageSystem.Register<Bell>(Second);
        MessageSystem.Register<Bell>(First);
        MessageSystem.UnRegister<Bell>(First);
        MessageSystem.Send(new Bell(1));
        Assert.Equal(["first 1", "second 1"], _heard);
    }

    [Fact]
    public void A_running_delivery_keeps_its_listeners()
    {
        MessageSystem.Register<Bell>(LeavesAndCalls);
        MessageSystem.Register<Bell>(Second);
        MessageSystem.Send(new Bell(1));
        MessageSystem.Send(new Bell(2));
        Assert.Equal(["second 1", "first 2"], _heard);
    }

    [Fact]
    public void A_broken_listener_silences_no_other_and_merged_events_come_once()
    {
        MessageSystem.Register<Bell>(_ => throw new InvalidOperationException("deaf"));
        MessageSystem.Register<Bell>(First);
        MergeMessageSystem<Bell>.Send(new Bell(1));
        MergeMessageSystem<Bell>.Send(new Bell(2));
        MergeMessageSystem<Bell>.Send(new Bell(1));
        Assert.Empty(_heard);

        MessageSystem.PushAllMergeMessage();
        MessageSystem.PushAllMergeMessage();
        Assert.Equal(["first 1", "first 2"], _heard);
        Assert.Equal(2, _game.TakeErrors().Length);
    }

    [Fact]
    public void What_a_listener_adds_to_the_queue_goes_out_in_the_same_frame()
    {
        MessageSystem.Register<Bell>(First);
        MessageSystem.Register<Bell>(bell => MergeMessageSystem<Bell>.Send(new Bell(Math.Min(bell.Rings + 1, 3))));
        MergeMessageSystem<Bell>.Send(new Bell(1));
        MessageSystem.PushAllMergeMessage();
        Assert.Equal(["first 1", "first 2", "first 3"], _heard);
    }
}
