using Festival.Engine;

namespace Festival.Content;

/// <summary>Draws the letters of several faces and packs them into one texture. Nothing is drawn before somebody asks for a result.</summary>
internal sealed class FontBaker
{
    private const int TextureWidth = 4096;

    private readonly SortedSet<int> _characters;
    private readonly IReadOnlyList<FaceRecipe> _recipes;
    private readonly Lazy<(byte[] Faces, byte[] Texture)> _baked;

    public FontBaker(SortedSet<int> characters, IReadOnlyList<FaceRecipe> recipes)
    {
        _characters = characters;
        _recipes = recipes;
        _baked = new(Bake);
        Recipe = $"{string.Join(' ', characters)} {string.Join(' ', recipes.SelectMany(face => face.Fonts).Select(font => font.Recipe))}";
    }

    /// <param name="Fonts">The first one that has a character draws it.</param>
    public readonly record struct FaceRecipe(string Name, float BaselineDrop, IReadOnlyList<FontPackage> Fonts);

    private readonly record struct Cast(int Character, FontPackage Font, FontFile File);

    public string Recipe { get; }
    public byte[] Faces => _baked.Value.Faces;
    public byte[] Texture => _baked.Value.Texture;

    private (byte[] Faces, byte[] Texture) Bake()
    {
        var letters = new Letter[_recipes.Count][];
        var kerning = new Dictionary<(int, int), float>[_recipes.Count];
        for (int i = 0; i < letters.Length; i++)
        {
            var casts = _characters.Select(character => Find(_recipes[i], character)).OfType<Cast>().ToArray();
            letters[i] = [Letter.DrawMissing(casts[0].Font.EmSize), .. casts.SelectAtOnce(static cast => cast.Font.Draw(cast.Character))];
            // East Asian signs all have the same width and need none.
            kerning[i] = casts.Where(cast => cast.Font.HasKerning).GroupBy(cast => cast.File)
                .SelectMany(group => Kerning.Read(group.Key, [.. group.Select(cast => cast.Character)])).ToDictionary();
        }

        var packer = new ShelfPacker(TextureWidth, 1);
        var places = letters.SelectMany(face => face).OrderByDescending(letter => letter.Height)
            .ToDictionary(letter => letter, letter => packer.Place(letter.Width, letter.Height));
        var faces = _recipes.Select((face, i) => new FontFace(face.Name, face.BaselineDrop,
            letters[i].ToDictionary(letter => letter.Character, letter => ToGlyph(letter, places[letter], packer)), kerning[i]));
        return (FontAtlas.EncodeFaces([.. faces]), TextureData.Encode(packer.Width, packer.Height, TextureFormat.Grey, Paint(places, packer)));
    }

    private static Cast? Find(FaceRecipe face, int character)
    {
        foreach (var font in face.Fonts)
            if (font.FileWith(character) is { } file)
                return new Cast(character, font, file);
        return null;
    }

    private static Glyph ToGlyph(Letter letter, (int X, int Y) place, ShelfPacker packer)
    {
        float em = letter.EmSize;
        float width = packer.Width, height = packer.Height;
        return new(letter.Advance, letter.Left / em, -(letter.Top + letter.Height) / em, (letter.Left + letter.Width) / em, -letter.Top / em,
            place.X / width, place.Y / height, (place.X + letter.Width) / width, (place.Y + letter.Height) / height);
    }

    private static byte[] Paint(Dictionary<Letter, (int X, int Y)> places, ShelfPacker packer)
    {
        var pixels = new byte[packer.Width * packer.Height];
        foreach (var (letter, (x, y)) in places)
            for (int row = 0; row < letter.Height; row++)
                letter.Pixels.AsSpan(row * letter.Width, letter.Width).CopyTo(pixels.AsSpan((y + row) * packer.Width + x));
        return pixels;
    }
}
