using Festival.Content.Synthesizer;

namespace Festival.Tests.Content;

public sealed class SoundTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("festival-test-").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    /// <summary>The sound as players get it, packed and unpacked.</summary>
    private static Tape Read(string path)
    {
        var clip = AudioClip.Open(Path.GetFileNameWithoutExtension(path), path);
        // Only what loops is packed, and the few songs that play once.
        var tape = new Tape(clip.Samples, path.EndsWith(".qoa") && !clip.Name.StartsWith("GachaBox"));
        var frame = new short[Qoa.FrameSamples * 2];
        for (int start = 0; start < clip.Samples; start += Qoa.FrameSamples)
        {
            int count = clip.ReadFrame(start / Qoa.FrameSamples, frame);
            for (int i = 0; i < count; i++)
                (tape.Left[start + i], tape.Right[start + i]) = (frame[i * 2] / 32768f, frame[i * 2 + 1] / 32768f);
        }
        return tape;
    }

    [Fact]
    public void No_sound_clips_thumps_or_clicks_at_its_joint()
    {
        string[] paths = Directory.GetFiles(Path.Combine(ContentFolder.Find(), "sounds"));
        Assert.NotEmpty(paths);
        string[] faults = [.. paths.AsParallel().Select(path => (Name: Path.GetFileName(path), Levels: Levels.Of(Read(path))))
            .Where(sound => sound.Levels is not { Peak: < -1, Joint: <= 1, Offset: > -0.001 and < 0.001, Rms: > -60 })
            .Select(sound => $"{sound.Name}: {sound.Levels}")];
        Assert.True(faults.Length == 0, string.Join("\n", faults));
    }

    [Theory]
    [InlineData(6, "  chords | I |", "  lead | 1 9z 2 2 |")]
    [InlineData(5, "  chords | H7 |", "  lead | 1 2 |")]
    [InlineData(6, "  chords | I |", "  flute | 1 2 |")]
    [InlineData(6, "  chords | I |", "  lead | 1 | 2 | 3 |")]
    public void A_wrong_note_is_reported_with_its_line(int line, string fifth, string sixth)
    {
        foreach (string folder in (string[])["Music", "Sounds"])
            Directory.CreateDirectory(Path.Combine(_folder, folder));
        File.WriteAllText(Path.Combine(_folder, "Music", "instruments.txt"), "pipe\n  sine");
        File.WriteAllText(Path.Combine(_folder, "Music", "loudness.txt"), "stage -18");
        File.WriteAllText(Path.Combine(_folder, "Music", "Tune.song"), $"order A\nband\n  lead pipe\nsection A 2\n{fifth}\n{sixth}\n");
        var mistakes = new List<ScoreException>();
        var book = ScoreBook.Read(_folder, mistakes.Add);
        Assert.Empty(book.Songs);
        Assert.Equal(line, Assert.Single(mistakes).Line);
    }
}
