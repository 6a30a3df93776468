namespace Festival.Content.Synthesizer;

/// <summary>How loud songs and effects are beside each other, by the names of the lines in loudness.txt.</summary>
public sealed class LoudnessTable
{
    private readonly Dictionary<string, double> _levels = [];

    public static LoudnessTable ReadFile(string path)
    {
        var table = new LoudnessTable();
        foreach (var block in ScoreBlock.ReadFile(path))
            block.Heading.Read(words => table._levels.Add(words[0], ScoreBlock.Number(words[1])));
        return table;
    }

    public double Find(string name) =>
        _levels.TryGetValue(name, out double level) ? level : throw new FormatException($"loudness.txt has no line '{name}'.");
}
