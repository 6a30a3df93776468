namespace Festival.Engine;

/// <summary>The letters of one style of writing: "display" for titles, numbers and buttons, "text" for sentences.</summary>
public sealed class FontFace
{
    private readonly Dictionary<int, int> _indices;
    private readonly Glyph[] _glyphs;
    private readonly Dictionary<(int Left, int Right), float> _kerning;

    /// <param name="glyphs">Character 0 stands for all that the font lacks.</param>
    public FontFace(string name, float baselineDrop, IReadOnlyDictionary<int, Glyph> glyphs, IReadOnlyDictionary<(int Left, int Right), float> kerning)
    {
        Name = name;
        BaselineDrop = baselineDrop;
        _glyphs = [.. glyphs.Values];
        _indices = new(glyphs.Count);
        foreach (int character in glyphs.Keys)
            _indices.Add(character, _indices.Count);
        _kerning = new(kerning);
    }

    public string Name { get; }

    /// <summary>How far below the middle of a line the baseline lies, in em, so that capitals and digits look centred.</summary>
    public float BaselineDrop { get; }

    public IReadOnlyCollection<int> Characters => _indices.Keys;

    public bool Has(int character) => _indices.ContainsKey(character);

    /// <summary>The letter of a character, or an empty box when the font lacks it.</summary>
    public ref readonly Glyph Find(int character) => ref _glyphs[_indices.GetValueOrDefault(character, _indices[0])];

    /// <summary>What two neighbours move together (negative) or apart, in em.</summary>
    public float Kerning(int left, int right) => _kerning.GetValueOrDefault((left, right));

    internal void Write(BinaryWriter writer)
    {
        writer.Write(Name);
        writer.Write(BaselineDrop);
        writer.Write(_glyphs.Length);
        foreach (var (character, index) in _indices)
        {
            writer.Write(character);
            var glyph = _glyphs[index];
            foreach (float value in (ReadOnlySpan<float>)[glyph.Advance, glyph.Left, glyph.Bottom, glyph.Right, glyph.Top, glyph.U0, glyph.V0, glyph.U1, glyph.V1])
                writer.Write(value);
        }
        writer.Write(_kerning.Count);
        foreach (var ((left, right), distance) in _kerning)
        {
            writer.Write(left);
            writer.Write(right);
            writer.Write(distance);
        }
    }

    internal static FontFace Read(BinaryReader reader)
    {
        string name = reader.ReadString();
        float drop = reader.ReadSingle();
        int count = reader.ReadInt32();
        var glyphs = new Dictionary<int, Glyph>(count);
        for (int i = 0; i < count; i++)
            glyphs.Add(reader.ReadInt32(), new(
                reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(),
                reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle()));
        count = reader.ReadInt32();
        var kerning = new Dictionary<(int, int), float>(count);
        for (int i = 0; i < count; i++)
            kerning.Add((reader.ReadInt32(), reader.ReadInt32()), reader.ReadSingle());
        return new(name, drop, glyphs, kerning);
    }
}
