namespace Festival.Content;

/// <summary>Writes every shader as one text, with what it includes inserted.</summary>
public sealed class ShaderStep : IContentStep
{
    private const string Include = "#include ";

    public IReadOnlyList<string> Sources => ["Shaders"];

    public void Run(ContentBuild build)
    {
        foreach (string file in build.Files("Shaders", "*.?s").Where(file => Path.GetExtension(file) is ".vs" or ".fs"))
            build.Write(Path.Combine("Shaders", Path.GetFileName(file)), string.Join('\n', Lines(build, file)));
    }

    private static IEnumerable<string> Lines(ContentBuild build, string file)
    {
        int number = 0;
        foreach (string line in File.ReadLines(file))
        {
            number++;
            if (!line.StartsWith(Include, StringComparison.Ordinal))
            {
                yield return line;
                continue;
            }
            string included = Path.Combine(Path.GetDirectoryName(file)!, line[Include.Length..].Trim() + ".glsl");
            if (!File.Exists(included))
            {
                build.Error(file, number, $"{Path.GetFileName(included)} does not exist.");
                continue;
            }
            foreach (string inner in Lines(build, included))
                yield return inner;
            yield return $"#line {number + 1}";
        }
    }
}
