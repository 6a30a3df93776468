namespace Festival.Content.Synthesizer;

/// <summary>One line of a score, without its comment.</summary>
public sealed record ScoreLine(string File, int Number, string[] Words)
{
    /// <summary>Does something with the line; what goes wrong is a mistake in this line.</summary>
    public T Read<T>(Func<string[], T> read)
    {
        try
        {
            return read(Words);
        }
        catch (Exception mistake) when (mistake is not ScoreException)
        {
            throw new ScoreException(File, Number, mistake);
        }
    }

    public void Read(Action<string[]> read) => Read(words =>
    {
        read(words);
        return true;
    });

    public override string ToString() => string.Join(' ', Words);
}
