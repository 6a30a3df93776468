namespace Festival.Content.Synthesizer;

/// <summary>Renders all songs and effects. What has not changed comes from the cache.</summary>
public sealed class SoundStep : IContentStep
{
    /// <summary>A song takes up to 210 MB while it is mixed.</summary>
    private const int SongsAtOnce = 6;

    private static readonly string[] SynthesizerFolders = ["Scores", "Instruments", "Mixing"];

    public IReadOnlyList<string> Sources => ["Music", "Sounds", "Synthesizer"];

    public void Run(ContentBuild build)
    {
        var book = ScoreBook.Read(build.Source, mistake => build.Error(mistake.File, mistake.Line, mistake.Message));
        // A score sounds different when the synthesizer does.
        string synthesizer = string.Concat(SynthesizerFolders.SelectMany(folder => build.Files($"Synthesizer/{folder}", "*.cs")).Select(File.ReadAllText));
        Action Writing(string file, string recipe, Func<byte[]> render) => () => build.WriteCached($"sounds/{file}", $"{file} {recipe} {synthesizer}", render);

        SideBySide.Do(
        [
            .. book.Songs.OrderByDescending(static song => song.Length).Select(song =>
                Writing($"{song.Name}.qoa", song.Recipe, () => QoaWriter.Write(new Mixer(song, book.Instruments).Mix()))),
            .. book.Effects.Select(effect =>
                Writing($"{effect.Name}.{(effect.Loop > 0 ? "qoa" : "wav")}", effect.Recipe, () => effect.Loop > 0 ? QoaWriter.Write(effect.Play()) : WaveWriter.Write(effect.Play()))),
        ], SongsAtOnce);
    }
}
