namespace Festival.Engine;

/// <summary>The letters of one style of writing: "display" for titles, numbers and buttons, "text" for sentences.</summary>
public sealed class FontFace
{
    /// <summary>Where the scripts begin that have thousands of signs.</summary>
    private const int FirstOfManySigns = 0x2E80;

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

    /// <summary>The signs of names in other scripts. They are read when the first one is asked for.</summary>
    internal Lazy<FontAtlas>? Names { get; set; }

    public bool Has(int character) => _indices.ContainsKey(character) || FindName(character) != null;

    /// <summary>The letter of a character, or an empty box when the font lacks it.</summary>
    public ref readonly Glyph Find(int character) => ref Find(character, out _);

    /// <param name="font">Where it is drawn, when not with all the others.</param>
    internal ref readonly Glyph Find(int character, out Texture? font)
    {
        font = null;
        if (_indices.TryGetValue(character, out int index))
            return ref _glyphs[index];
        if (FindName(character) is not { } names)
            return ref _glyphs[_indices[0]];
        font = names.Texture;
        return ref names.Faces[0].Find(character);
    }

    /// <summary>What two neighbours move together (negative) or apart, in em.</summary>
    public float Kerning(int left, int right) => _kerning.GetValueOrDefault((left, right));

    private FontAtlas? FindName(int character) =>
        character >= FirstOfManySigns && Names is { } names && names.Value.Faces[0]._indices.ContainsKey(character) ? names.Value : null;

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
