using System.Text;

namespace Festival.Engine;

/// <summary>A text broken into lines, its letters in their places. Everything in em, so that it serves every size.</summary>
internal sealed class TextShape
{
    private readonly List<Letter> _letters = [];
    private readonly List<Line> _lines = [];
    private readonly List<Color32> _colors = [];

    /// <param name="X">Of the pen, from the line's start.</param>
    /// <param name="Color">Alpha 0: the text's own.</param>
    public readonly record struct Letter(int Character, float X, Color32 Color);

    public readonly record struct Line(int First, int End, float Width);

    public List<Letter> Letters => _letters;
    public List<Line> Lines => _lines;
    public float Width { get; private set; }
    public float WidestWord { get; private set; }

    /// <param name="width">Where lines end; infinity leaves them as they are written.</param>
    public void Build(ReadOnlySpan<char> text, FontFace face, Theme theme, float width, bool isRich)
    {
        _letters.Clear();
        _lines.Clear();
        _colors.Clear();
        (Width, WidestWord) = (0, 0);
        int lineStart = 0, breakAt = -1, previous = 0;
        float pen = 0, wordStart = 0;
        for (int i = 0; i < text.Length;)
        {
            if (isRich && text[i] == '<' && ReadTag(text[i..], theme) is var length and > 0)
            {
                i += length;
                continue;
            }
            Rune.DecodeFromUtf16(text[i..], out var rune, out int units);
            i += units;
            int character = rune.Value;
            if (character == '\n' || character == '\\' && i < text.Length && text[i] == 'n')
            {
                i += character == '\\' ? 1 : 0;
                WidestWord = MathF.Max(WidestWord, pen - wordStart);
                EndLine(lineStart, _letters.Count, pen);
                (lineStart, breakAt, previous, pen, wordStart) = (_letters.Count, -1, 0, 0, 0);
                continue;
            }
            if (CanBreak(previous, character))
            {
                WidestWord = MathF.Max(WidestWord, pen - wordStart);
                (breakAt, wordStart) = (_letters.Count, pen);
            }
            if (previous != 0)
                pen += face.Kerning(previous, character);
            _letters.Add(new(character, pen, _colors.Count > 0 ? _colors[^1] : default));
            pen += face.Find(character).Advance;
            previous = character;
            if (pen > width && character != ' ' && breakAt > lineStart)
            {
                float moved = _letters[breakAt].X;
                EndLine(lineStart, breakAt, moved);
                for (int k = breakAt; k < _letters.Count; k++)
                    _letters[k] = _letters[k] with { X = _letters[k].X - moved };
                (lineStart, breakAt, pen, wordStart) = (breakAt, -1, pen - moved, wordStart - moved);
            }
        }
        WidestWord = MathF.Max(WidestWord, pen - wordStart);
        EndLine(lineStart, _letters.Count, pen);

        void EndLine(int first, int end, float lineEnd)
        {
            int last = end;
            while (last > first && _letters[last - 1].Character == ' ')
                lineEnd = _letters[--last].X;
            _lines.Add(new(first, end, lineEnd));
            Width = MathF.Max(Width, lineEnd);
        }
    }

    /// <summary>Ends a single line in dots where its room ends.</summary>
    public void CutTo(float width, FontFace face)
    {
        const int Dots = '…';
        float room = width - face.Find(Dots).Advance;
        int kept = 0;
        while (kept < _letters.Count && _letters[kept].X + face.Find(_letters[kept].Character).Advance <= room)
            kept++;
        float end = kept < _letters.Count ? _letters[kept].X : 0;
        _letters.RemoveRange(kept, _letters.Count - kept);
        _letters.Add(new(Dots, end, kept > 0 ? _letters[^1].Color : default));
        _lines.Clear();
        _lines.Add(new(0, _letters.Count, Width = end + face.Find(Dots).Advance));
    }

    /// <returns>The length of the tag with which the text begins, or 0 when it is none and stands for itself.</returns>
    private int ReadTag(ReadOnlySpan<char> text, Theme theme)
    {
        int end = text.IndexOf('>');
        if (end < 0)
            return 0;
        var tag = text[1..end];
        switch (tag)
        {
            case "/color":
                if (_colors.Count > 0)
                    _colors.RemoveAt(_colors.Count - 1);
                break;
            case "b" or "/b":
                break;
            case ['c', 'o', 'l', 'o', 'r', '=', .. var name]:
                _colors.Add(theme.TryGetColor(name, out var known) ? known : name is ['#', ..] ? Color32.Parse(name.ToString()) : default);
                break;
            default:
                return 0;
        }
        return end + 1;
    }

    // Western words part at spaces, East Asian ones anywhere but before a closing sign.
    private static bool CanBreak(int left, int right) =>
        left == ' ' && right != ' ' || (IsEastAsian(left) || IsEastAsian(right)) && left != 0 && right != ' ' && !"、。，．！？：；）」』】〉》ー々ぁぃぅぇぉっゃゅょァィゥェォッャュョ".Contains((char)right);

    private static bool IsEastAsian(int character) => character is >= 0x2E80 and < 0xAC00 or >= 0xF900 and < 0xFB00 or >= 0xFF00 and < 0xFFF0;
}
