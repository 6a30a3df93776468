using System.Globalization;
using System.Numerics;
using System.Text;
using System.Xml;
using System.Xml.Linq;

namespace Festival.Content.Models;

/// <summary>One element of a template; the parameters in its attributes are filled in when they are read.</summary>
internal sealed class TemplateElement(XElement xml, IReadOnlyDictionary<string, string> parameters)
{
    /// <summary>What only says where and how often something stands. All else is handed on to a used template.</summary>
    private static readonly HashSet<string> PlaceAttributes =
        ["at", "turn", "yaw", "scale", "count", "step", "ring", "arc", "axis", "mirror", "part", "lag", "when", "near", "spin", "rock", "seconds"];

    public string Kind => xml.Name.LocalName;
    public XElement Xml => xml;
    public IReadOnlyDictionary<string, string> Parameters => parameters;

    public IEnumerable<TemplateElement> Children
    {
        get
        {
            foreach (var child in xml.Elements())
                yield return new(child, parameters);
        }
    }

    public bool Has(string name) => xml.Attribute(name) != null;

    public string? Text(string name)
    {
        string? raw = xml.Attribute(name)?.Value;
        return raw == null || !raw.Contains('$') ? raw : Fill(raw);
    }

    public string Text(string name, string otherwise) => Text(name) ?? otherwise;

    public float Number(string name, float otherwise) => Text(name) is { } text ? ReadNumber(text) : otherwise;

    public float[] Numbers(string name, string? otherwise = null) =>
        [.. (Text(name) ?? otherwise ?? throw Error($"{Kind} needs {name}.")).Split([' ', ','], StringSplitOptions.RemoveEmptyEntries).Select(ReadNumber)];

    public Vector3 Vector(string name, Vector3 otherwise)
    {
        if (!Has(name))
            return otherwise;
        return Numbers(name) switch
        {
            [var all] => new(all),
            [var x, var y, var z] => new(x, y, z),
            _ => throw Error($"{name} takes one number or three."),
        };
    }

    public Vector2[] Points2(string name) => [.. Numbers(name).Chunk(2).Select(p => p.Length == 2 ? new Vector2(p[0], p[1]) : throw Error($"{name} takes pairs."))];
    public Vector3[] Points3(string name) => [.. Numbers(name).Chunk(3).Select(p => p.Length == 3 ? new Vector3(p[0], p[1], p[2]) : throw Error($"{name} takes triples."))];

    /// <summary>Scale, then pitch, roll and yaw, then the shift.</summary>
    public Matrix4x4 Place()
    {
        var turn = Vector("turn", Vector3.Zero) + new Vector3(0, Number("yaw", 0), 0);
        return Matrix4x4.CreateScale(Vector("scale", Vector3.One))
            * Matrix4x4.CreateRotationX(float.DegreesToRadians(turn.X))
            * Matrix4x4.CreateRotationZ(float.DegreesToRadians(turn.Z))
            * Matrix4x4.CreateRotationY(float.DegreesToRadians(turn.Y))
            * Matrix4x4.CreateTranslation(Vector("at", Vector3.Zero));
    }

    /// <summary>"spin" turns it for ever, "rock" sways it to and fro; both round its own axes, in degrees.</summary>
    public Motion? Motion() => Has("spin") ? new(Vector("spin", Vector3.Zero), Number("seconds", 1), false)
        : Has("rock") ? new(Vector("rock", Vector3.Zero), Number("seconds", 1), true)
        : null;

    /// <summary>Whether all conditions of "when" hold, such as <c>$level>=4,$area=10|11</c>.</summary>
    public bool Holds()
    {
        if (xml.Attribute("when") is not { } when)
            return true;
        foreach (string condition in when.Value.Split(',', StringSplitOptions.TrimEntries))
            if (!Condition.Parse(condition, this).Holds(parameters, this))
                return false;
        return true;
    }

    /// <summary>What a used template is given.</summary>
    public SortedDictionary<string, string> Arguments()
    {
        var arguments = new SortedDictionary<string, string>(StringComparer.Ordinal);
        foreach (var attribute in xml.Attributes())
            if (!PlaceAttributes.Contains(attribute.Name.LocalName))
                arguments[attribute.Name.LocalName] = Text(attribute.Name.LocalName)!;
        return arguments;
    }

    /// <summary>The parameters that an element or its conditions name.</summary>
    public IEnumerable<string> Mentioned(bool conditionsOnly)
    {
        foreach (var attribute in xml.Attributes())
            if (attribute.Name.LocalName == "when" || !conditionsOnly)
                foreach (string part in attribute.Value.Split('$').Skip(1))
                    yield return FindParameter(part) ?? throw Error($"There is no parameter ${part}.");
    }

    public TemplateElement With(IReadOnlyDictionary<string, string> other) => new(xml, other);

    public TemplateException Error(string message) => new(new Uri(xml.BaseUri).LocalPath, ((IXmlLineInfo)xml).LineNumber, message);

    private float ReadNumber(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) ? number : throw Error($"{text} is not a number.");

    private string Fill(string raw)
    {
        var parts = raw.Split('$');
        var filled = new StringBuilder(parts[0]);
        foreach (string part in parts.Skip(1))
        {
            string name = FindParameter(part) ?? throw Error($"There is no parameter ${part}.");
            filled.Append(parameters[name]).Append(part, name.Length, part.Length - name.Length);
        }
        return filled.ToString();
    }

    // "$main-8" names main, "$a1007" names a1007 and not a10: the longest known name wins.
    private string? FindParameter(string text)
    {
        int length = 0;
        while (length < text.Length && char.IsAsciiLetterOrDigit(text[length]))
            length++;
        for (; length > 0; length--)
            if (parameters.ContainsKey(text[..length]))
                return text[..length];
        return null;
    }

    private readonly record struct Condition(string Name, string Operator, string Value)
    {
        private static readonly string[] Operators = ["!=", "<=", ">=", "<", ">", "="];

        public static Condition Parse(string text, TemplateElement element)
        {
            foreach (string sign in Operators)
                if (text.StartsWith('$') && text.IndexOf(sign, StringComparison.Ordinal) is > 0 and var at)
                    return new(text[1..at], sign, text[(at + sign.Length)..]);
            throw element.Error($"{text} is not a condition.");
        }

        public bool Holds(IReadOnlyDictionary<string, string> parameters, TemplateElement element)
        {
            if (!parameters.TryGetValue(Name, out string? actual))
                throw element.Error($"There is no parameter ${Name}.");
            if (Operator is "=" or "!=")
                return Value.Split('|').Contains(actual) == (Operator == "=");
            float left = element.ReadNumber(actual), right = element.ReadNumber(Value);
            return Operator switch { "<" => left < right, ">" => left > right, "<=" => left <= right, _ => left >= right };
        }
    }
}
