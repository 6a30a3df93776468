namespace Festival.Tests.Engine;

public sealed class ParticleTests : IDisposable
{
    private readonly TestSession _game = new();

    public void Dispose() => _game.Dispose();

    private Particles Add(bool loops = false)
    {
        var particles = new SceneObject("Confetti", _game.Session.World.Persistent.Root).AddComponent<Particles>();
        (particles.Count, particles.Duration, particles.Life, particles.Loops) = (20, 1, 0.5f, loops);
        particles.Play();
        return particles;
    }

    private static List<Particle> At(Particles particles)
    {
        var all = new List<Particle>();
        particles.Collect(all);
        return all;
    }

    [Fact]
    public void A_scrubbed_effect_shows_what_a_played_one_showed()
    {
        var particles = Add();
        for (int i = 0; i < 20; i++)
            _game.Frame();
        var played = At(particles);
        particles.Simulate(0.1f);
        particles.Simulate(20 / 30f);
        var scrubbed = At(particles);
        Assert.NotEmpty(played);
        Assert.Equal(played.Count, scrubbed.Count);
        for (int i = 0; i < played.Count; i++)
            Assert.True(Vector3.Distance(played[i].Position, scrubbed[i].Position) < 0.001f);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_effect_ends_once_with_its_last_particle(bool loops)
    {
        var particles = Add(loops);
        int ends = 0;
        particles.Finished += () => ends++;
        for (int i = 0; i < 38; i++)
            _game.Frame();
        Assert.NotEmpty(At(particles));
        particles.Stop();
        for (int i = 0; i < 30; i++)
            _game.Frame();
        Assert.Equal(1, ends);
        Assert.Empty(At(particles));
    }

    [Fact]
    public void Confetti_falls_to_the_end_when_its_show_is_cleared_away()
    {
        var particles = Add();
        var boards = particles.Object.Parent!;
        var show = new SceneObject("Show", boards);
        particles.Object.SetParent(show);
        var effect = Effect.Of(particles.Object);
        effect.Play();
        _game.Frame();

        effect.LeaveBehind(boards);
        show.Destroy();
        _game.Frame();
        Assert.NotEmpty(At(particles));

        for (int i = 0; i < 30; i++)
            _game.Frame();
        Assert.False(particles.Object.IsAlive);
    }
}
