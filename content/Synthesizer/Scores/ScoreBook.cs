namespace Festival.Content.Synthesizer;

/// <summary>All instruments, songs and effects of the game, read and arranged but not yet played.</summary>
public sealed class ScoreBook
{
    private ScoreBook(Dictionary<string, Instrument> instruments) => Instruments = instruments;

    public IReadOnlyDictionary<string, Instrument> Instruments { get; }
    public List<Song> Songs { get; } = [];
    public List<SoundEffect> Effects { get; } = [];

    /// <param name="content">The folder of all content sources.</param>
    /// <param name="report">Told of every mistake; the other scores are read all the same.</param>
    public static ScoreBook Read(string content, Action<ScoreException> report)
    {
        var book = new ScoreBook(Instrument.ReadFile(Path.Combine(content, "Music", "instruments.txt")));
        var loudness = LoudnessTable.ReadFile(Path.Combine(content, "Music", "loudness.txt"));
        foreach (string path in FilesOf(content, "Music", "*.song"))
            Try(() => book.Songs.Add(SongReader.Read(path, book.Instruments, loudness)), report);
        foreach (var block in FilesOf(content, "Sounds", "*.sfx").SelectMany(ScoreBlock.ReadFile))
            Try(() => book.Effects.Add(SoundEffect.Read(block, book.Instruments, loudness)), report);
        return book;
    }

    private static IEnumerable<string> FilesOf(string content, string folder, string pattern) =>
        Directory.GetFiles(Path.Combine(content, folder), pattern).Order(StringComparer.Ordinal);

    private static void Try(Action read, Action<ScoreException> report)
    {
        try
        {
            read();
        }
        catch (ScoreException mistake)
        {
            report(mistake);
        }
    }
}
