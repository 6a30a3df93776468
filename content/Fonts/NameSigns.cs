using System.Text;

namespace Festival.Content;

/// <summary>
/// The signs that East Asian names are written with. The old character sets of each country put the usual ones first:
/// 2,350 Korean syllables, 2,965 Japanese signs and 5,401 traditional Chinese ones.
/// </summary>
internal static class NameSigns
{
    private const int Korean = 51949, Japanese = 20932, Chinese = 950;

    public static SortedSet<int> All()
    {
        var signs = new SortedSet<int>(Alphabet.For("ja").Where(static character => character >= 0x3000));
        Add(Korean, 0xB0, 0xC8, 0xA1);
        Add(Japanese, 0xB0, 0xCF, 0xA1);
        Add(Chinese, 0xA4, 0xC6, 0x40);
        return signs;

        void Add(int codePage, int firstRow, int lastRow, int firstCell)
        {
            var encoding = CodePagesEncodingProvider.Instance.GetEncoding(codePage) ?? throw new NotSupportedException($"There is no code page {codePage}.");
            for (int row = firstRow; row <= lastRow; row++)
                for (int cell = firstCell; cell <= 0xFE; cell++)
                    foreach (var sign in encoding.GetString([(byte)row, (byte)cell]).EnumerateRunes())
                        if (sign.Value >= 0x3400 && sign != Rune.ReplacementChar && !IsPrivate(sign.Value))
                            signs.Add(sign.Value);
        }
    }

    private static bool IsPrivate(int character) => character is >= 0xE000 and < 0xF900;
}
