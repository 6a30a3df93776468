namespace Festival.Content;

/// <summary>Which characters an atlas holds: always the whole alphabets, since players type names, and what the texts use.</summary>
internal static class Alphabet
{
    private const string Punctuation = "–—‘’‚“”„†•…‰‹›€₽№™−×÷≤≥≈∞←↑→↓";

    // The language page shows every language in its own script.
    private const string LanguageNames = "日本語한국어繁體中文";

    private static readonly (int From, int To)[] Everywhere = [(0x20, 0x7E), (0xA0, 0xAC), (0xAE, 0x17F), (0x218, 0x21B), (0x400, 0x45F), (0x490, 0x491)];
    private static readonly (int From, int To)[] EastAsian = [(0x3000, 0x3002), (0x3008, 0x3011), (0xFF01, 0xFF5E)];
    private static readonly (int From, int To)[] Kana = [(0x3041, 0x3096), (0x309B, 0x309E), (0x30A0, 0x30FE)];

    public static SortedSet<int> For(string atlas)
    {
        var characters = new SortedSet<int>();
        Add(Everywhere);
        if (atlas != "latin")
            Add(EastAsian);
        if (atlas == "ja")
            Add(Kana);
        foreach (var rune in (Punctuation + LanguageNames).EnumerateRunes())
            characters.Add(rune.Value);
        return characters;

        void Add((int From, int To)[] ranges)
        {
            foreach (var (from, to) in ranges)
                for (int character = from; character <= to; character++)
                    characters.Add(character);
        }
    }
}
