using Festival.Content.Synthesizer;

namespace Festival.Tests.Engine;

public sealed class AudioTests : IDisposable
{
    private readonly TestSession _game = new();
    private readonly Ears _ears = new();

    public void Dispose() => _game.Dispose();

    /// <summary>A device that somebody can unplug.</summary>
    private sealed class Ears : IAudioDevice
    {
        private AudioFill? _fill;

        public bool IsPluggedIn = true;
        public bool IsRunning => IsPluggedIn && _fill != null;

        public bool TryStart(AudioFill fill)
        {
            _fill = IsPluggedIn ? fill : null;
            return IsPluggedIn;
        }

        public void Dispose() => _fill = null;

        public float[] Hear(int pairs = 441)
        {
            var heard = new float[pairs * 2];
            _fill?.Invoke(heard);
            return heard;
        }
    }

    // Every sample tells its own place: 1 second from 0 to half of full scale.
    private static AudioClip Ramp(Func<Tape, byte[]>? write = null)
    {
        var tape = new Tape(Tape.Rate, false);
        for (int i = 0; i < tape.Length; i++)
            tape.Left[i] = tape.Right[i] = i / (2f * Tape.Rate);
        return new AudioClip("Ramp", (write ?? WaveWriter.Write)(tape));
    }

    private AudioSource AddSource(Func<Tape, byte[]>? write = null)
    {
        var source = new SceneObject("Speaker", _game.Session.World.Persistent.Root).AddComponent<AudioSource>();
        source.Clip = Ramp(write);
        return source;
    }

    // After 30 ms, in which a sound that is joined midway fades in.
    private double PlaceHeard() => _ears.Hear(Tape.Rate * 3 / 100)[^1] * 2;

    [Fact]
    public void Music_is_where_it_should_be_when_a_device_turns_up()
    {
        var source = AddSource(QoaWriter.Write);
        source.Loop = true;
        source.Play();
        _game.Frame(0.3);
        var output = _game.Session.Get<AudioOutput>();
        _ears.IsPluggedIn = false;
        output.Use(_ears);
        _game.Frame(0.9);
        Assert.Equal(0.2, source.Position, 3);

        _ears.IsPluggedIn = true;
        output.LookForDevice();
        _game.Frame(0.1);
        Assert.Equal(0.33, PlaceHeard(), 2);

        // For a while it takes no samples.
        _game.Frame(5.5);
        Assert.Equal(0.83, PlaceHeard(), 2);
    }

    [Fact]
    public void A_sound_ends_by_the_clock_and_rings_out_on_the_device()
    {
        _game.Session.Get<AudioOutput>().Use(_ears);
        var source = AddSource();
        source.Play();
        for (int i = 0; i < 3; i++)
        {
            _game.Frame(0.3);
            _ears.Hear(Tape.Rate / 4);
        }
        Assert.Equal(0.9, source.Position, 3);
        _game.Frame(0.11);
        Assert.False(source.IsPlaying);
        Assert.Equal(0.78, PlaceHeard(), 2);
        _ears.Hear(Tape.Rate / 4);
        Assert.All(_ears.Hear(), sample => Assert.Equal(0, sample));
    }

    [Theory]
    [InlineData(0, 0, 1, 1)]
    [InlineData(-10, 0, 0.5, 0)]
    [InlineData(0, 5, 0.75, 0.75)]
    [InlineData(0, 25, 0, 0)]
    public void A_place_is_heard_by_its_distance_and_side(float x, float z, double left, double right)
    {
        new SceneObject("Ears", _game.Session.World.Persistent.Root).AddComponent<AudioListener>();
        _game.Session.Get<AudioOutput>().Use(_ears);
        var source = AddSource();
        source.Object.LocalPosition = new Vector3(x, 0, z);
        (source.SpatialBlend, source.MaxDistance) = (1, 20);
        source.Play();
        _game.Frame(0);
        _ears.Hear(Tape.Rate / 2);
        float[] heard = _ears.Hear(1);
        Assert.Equal(left * 0.25, heard[0], 2);
        Assert.Equal(right * 0.25, heard[1], 2);
    }

    [Fact]
    public void A_playing_festival_of_sounds_allocates_nothing()
    {
        _game.Session.Get<AudioOutput>().Use(_ears);
        for (int i = 0; i < 20; i++)
        {
            var source = AddSource(QoaWriter.Write);
            (source.Loop, source.Pitch) = (true, 1 + i * 0.01f);
            source.Play();
        }
        Assert.Equal(0, Garbage.Of(() => _game.Frame(0.01)));
    }
}
