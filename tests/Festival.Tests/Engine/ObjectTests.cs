using System.Collections;

namespace Festival.Tests.Engine;

public sealed class ObjectTests : IDisposable
{
    private readonly ManualClock _clock = new(new DateTime(2026, 12, 24, 8, 0, 0));
    private readonly Session _session;
    private readonly Session.Scope _scope;

    public ObjectTests()
    {
        _session = new Session(new SessionOptions { ContentFolder = "", DataFolder = "", Clock = _clock, Seed = 1 });
        _scope = _session.Enter();
    }

    public void Dispose()
    {
        _scope.Dispose();
        _session.Dispose();
    }

    private void Frame(double seconds = 0.1)
    {
        _clock.Advance(seconds);
        _session.Loop.RunFrame();
    }

    private sealed class Recorder : Component
    {
        public readonly List<string> Calls = [];
        public bool Throws;

        protected override void Awake() => Calls.Add("awake");
        protected override void OnEnable() => Calls.Add("on");
        protected override void OnDisable() => Calls.Add("off");
        protected override void Start() => Calls.Add("start");
        protected override void OnDestroy() => Calls.Add("destroy");

        protected override void Update()
        {
            Calls.Add("update");
            if (Throws)
                throw new InvalidOperationException("broken");
        }
    }

    [Fact]
    public void Hooks_follow_effective_activity()
    {
        var parent = new SceneObject("Parent");
        var recorder = new SceneObject("Child", parent).AddComponent<Recorder>();
        Assert.Empty(recorder.Calls);

        parent.SetParent(_session.World.Persistent.Root);
        Frame();
        parent.SetActive(false);
        Frame();
        parent.SetActive(true);
        parent.Destroy();

        Assert.Equal(["awake", "on", "start", "update", "off", "on", "off", "destroy"], recorder.Calls);
        Assert.False(recorder.Exists());
    }

    private sealed class Builder(List<string> calls) : Component
    {
        protected override void Awake()
        {
            Object.AddComponent(new Loud(calls, "added"));
            calls.Add("builder awake");
        }

        protected override void OnEnable() => calls.Add("builder on");
    }

    private sealed class Loud(List<string> calls, string name) : Component
    {
        protected override void Awake() => calls.Add($"{name} awake");
        protected override void OnEnable() => calls.Add($"{name} on");
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Nobody_is_on_before_all_are_awake(bool isAddedLater)
    {
        var calls = new List<string>();
        var parent = new SceneObject("Parent", isAddedLater ? _session.World.Persistent.Root : null);
        new SceneObject("Child", parent).AddComponent(new Loud(calls, "child"));
        parent.AddComponent(new Builder(calls));
        if (!isAddedLater)
            parent.SetParent(_session.World.Persistent.Root);
        Assert.Equal(isAddedLater
            ? ["child awake", "child on", "added awake", "builder awake", "builder on", "added on"]
            : ["added awake", "builder awake", "child awake", "builder on", "added on", "child on"], calls);
    }

    [Fact]
    public void Nothing_of_a_removed_scene_goes_on()
    {
        var scene = _session.World.AddScene("Meadow");
        var recorder = new SceneObject("Sheep", scene.Root).AddComponent<Recorder>();
        Frame();
        _session.World.Remove(scene);
        Frame();
        Assert.Equal(["awake", "on", "start", "update", "off", "destroy"], recorder.Calls);
    }

    [Fact]
    public void A_step_that_throws_stops_no_other()
    {
        var root = _session.World.Persistent.Root;
        new SceneObject("Broken", root).AddComponent<Recorder>().Throws = true;
        var sound = new SceneObject("Sound", root).AddComponent<Recorder>();
        Frame();
        Assert.Contains("update", sound.Calls);
        Assert.Single(_session.Log.Errors);
    }

    [Fact]
    public void A_routine_starts_at_once_and_closes_what_it_opened()
    {
        var owner = new SceneObject("Owner", _session.World.Persistent.Root).AddComponent<Recorder>();
        var steps = new List<int>();
        IEnumerator Inner()
        {
            steps.Add(1);
            yield return new WaitForSeconds(0.25);
            steps.Add(2);
        }
        IEnumerator Outer()
        {
            try
            {
                yield return Inner();
                steps.Add(3);
                yield return null;
                steps.Add(4);
            }
            finally
            {
                steps.Add(99);
            }
        }

        owner.StartRoutine(Outer());
        Assert.Equal([1], steps);
        Frame();
        Frame();
        Assert.Equal([1], steps);
        Frame();
        Assert.Equal([1, 2, 3], steps);
        owner.Object.SetActive(false);
        Assert.Equal([1, 2, 3, 99], steps);
    }

    [Fact]
    public async Task Work_done_on_the_games_thread_continues_inside_the_completing_call()
    {
        var done = new TaskCompletionSource();
        bool went = false;
        async Task Wait()
        {
            await done.Task;
            went = true;
        }
        var waiting = Wait();
        done.SetResult();
        Assert.True(went);
        Assert.True(waiting.IsCompleted);
        await Task.CompletedTask;
    }

    [Fact]
    public void A_thousand_moving_objects_allocate_nothing()
    {
        for (int i = 0; i < 1000; i++)
            new SceneObject("Mover", _session.World.Persistent.Root).AddComponent<Mover>();
        Assert.Equal(0, Garbage.Of(() => Frame(0.001)));
    }

    private sealed class Mover : Component
    {
        protected override void Update() => Object.LocalPosition += new System.Numerics.Vector3(Time.Delta, 0, 0);
    }
}
