namespace Festival.Content.Synthesizer;

/// <summary>A mistake in a score, and where it stands.</summary>
public sealed class ScoreException(string file, int line, Exception mistake) : Exception(mistake.Message, mistake)
{
    public string File { get; } = file;
    public int Line { get; } = line;
}
