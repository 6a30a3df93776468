using System.Text;

namespace Festival.Engine;

/// <summary>A text broken into lines, its letters in their places. Everything in em, so that it serves every size.</summary>
internal sealed class TextShape
{
    private readonly List<Letter> _letters = [];
    private readonly List<Line> _lines = [];
    private readonly List<Color32> _colors = [];

    // The line that is being written: where it began, where it may be broken last, and where the pen stands.
    private int _lineStart, _breakAt, _previous;
    private float _pen, _wordStart;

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
        BeginLine();
        for (int i = 0; i < text.Length;)
        {
            if (isRich && text[i] == '<' && ReadTag(text[i..], theme) is var length and > 0)
            {
                i += length;
                continue;
            }
            Rune.DecodeFromUtf16(text[i..], out var rune, out int units);
            i += units;
            if (rune.Value == '\n' || rune.Value == '\\' && i < text.Length && text[i] == 'n')
            {
                i += rune.Value == '\\' ? 1 : 0;
                EndWord();
                EndLine(_letters.Count, _pen);
                BeginLine();
                continue;
            }
            Add(rune.Value, face);
            if (_pen > width && rune.Value != ' ' && _breakAt > _lineStart)
                MoveLastWordDown();
        }
        EndWord();
        EndLine(_letters.Count, _pen);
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

    private void BeginLine() => (_lineStart, _breakAt, _previous, _pen, _wordStart) = (_letters.Count, -1, 0, 0, 0);

    private void Add(int character, FontFace face)
    {
        if (CanBreak(_previous, character))
        {
            EndWord();
            (_breakAt, _wordStart) = (_letters.Count, _pen);
        }
        if (_previous != 0)
            _pen += face.Kerning(_previous, character);
        _letters.Add(new(character, _pen, _colors.Count > 0 ? _colors[^1] : default));
        _pen += face.Find(character).Advance;
        _previous = character;
    }

    private void EndWord() => WidestWord = MathF.Max(WidestWord, _pen - _wordStart);

    private void EndLine(int end, float width)
    {
        int last = end;
        while (last > _lineStart && _letters[last - 1].Character == ' ')
            width = _letters[--last].X;
        _lines.Add(new(_lineStart, end, width));
        Width = MathF.Max(Width, width);
    }

    private void MoveLastWordDown()
    {
        float moved = _letters[_breakAt].X;
        EndLine(_breakAt, moved);
        for (int i = _breakAt; i < _letters.Count; i++)
            _letters[i] = _letters[i] with { X = _letters[i].X - moved };
        (_lineStart, _breakAt, _pen, _wordStart) = (_breakAt, -1, _pen - moved, _wordStart - moved);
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
                // One that nobody knows leaves the text as it is.
                _colors.Add(theme.TryGetColor(name, out var color) || Color32.TryParse(name, out color) ? color : default);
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
