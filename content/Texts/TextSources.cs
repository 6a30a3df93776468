using System.Text.Json;

namespace Festival.Content;

/// <summary>The texts of one language, from all files in its folder. Each file is one flat JSON object.</summary>
public sealed class TextSources
{
    private readonly SortedDictionary<string, (string Text, SourceLine Line)> _texts = new(StringComparer.Ordinal);

    private TextSources(string language) => Language = language;

    public string Language { get; }
    public IEnumerable<string> Keys => _texts.Keys;
    public bool Contains(string key) => _texts.ContainsKey(key);
    public string this[string key] => _texts[key].Text;
    public SourceLine LineOf(string key) => _texts[key].Line;

    public static TextSources Read(ContentBuild build, string language)
    {
        var texts = new TextSources(language);
        foreach (string file in build.Files(Path.Combine("Texts", language), "*.json"))
            texts.ReadFile(build, file);
        return texts;
    }

    // Token by token: it gives a mistake its line, and a serializer would quietly keep the last of two equal keys.
    private void ReadFile(ContentBuild build, string file)
    {
        byte[] bytes = File.ReadAllBytes(file);
        int line = 1, counted = 0;
        try
        {
            var json = new Utf8JsonReader(bytes, new JsonReaderOptions { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true });
            json.Read();
            while (json.Read() && json.TokenType == JsonTokenType.PropertyName)
            {
                int position = (int)json.TokenStartIndex;
                line += bytes.AsSpan(counted, position - counted).Count((byte)'\n');
                counted = position;
                string key = json.GetString()!;
                json.Read();
                if (json.TokenType != JsonTokenType.String)
                    build.Error(file, line, $"'{key}' is not a text.");
                else if (!_texts.TryAdd(key, (json.GetString()!, new(file, line))))
                    build.Error(file, line, $"'{key}' has a text already, in {Path.GetFileName(_texts[key].Line.File)}.");
            }
        }
        catch (JsonException error)
        {
            build.Error(file, (int)(error.LineNumber ?? 0) + 1, error.Message);
        }
    }
}
