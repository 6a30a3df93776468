using System.Numerics;
using System.Xml.Linq;
using Festival.Engine;

namespace Festival.Content.Models;

/// <summary>Reads clips.xml; its head explains the format.</summary>
internal sealed class ClipReader
{
    private static readonly Dictionary<string, string> NoParameters = [];

    /// <summary>Keys by what they move: "armL", "armL.at" or "armL.scale".</summary>
    private sealed record Movement(float Seconds, bool Stands, Dictionary<string, List<(float Time, Vector3 Value)>> Keys);

    private readonly Dictionary<string, Movement> _movements = [];

    public static IReadOnlyDictionary<string, Clip> Read(string file)
    {
        var reader = new ClipReader();
        foreach (var xml in TemplateLibrary.Load(file).Elements("clip"))
            reader.Add(new(xml, NoParameters), xml);
        return reader._movements.ToDictionary(pair => pair.Key, pair => ToClip(pair.Key, pair.Value));
    }

    private void Add(TemplateElement element, XElement xml)
    {
        string name = element.Text("name") ?? throw element.Error("A clip needs a name.");
        var old = element.Text("base") is { } known ? _movements.GetValueOrDefault(known) ?? throw element.Error($"There is no clip {known} before this one.") : null;
        var keys = ReadKeys(element, xml);
        if (element.Has("mirror"))
            Mirror(keys, element.Number("mirror", 0));
        int times = (int)element.Number("times", 1);
        foreach (var list in keys.Values)
            Repeat(list, times);
        foreach (var (moved, list) in old?.Keys ?? [])
            keys.TryAdd(moved, list);
        _movements[name] = new(element.Number("seconds", 1), element.Text("stand") is { } stands ? stands == "true" : old?.Stands ?? true, keys);
    }

    private static Dictionary<string, List<(float, Vector3)>> ReadKeys(TemplateElement clip, XElement xml)
    {
        var keys = new Dictionary<string, List<(float, Vector3)>>();
        foreach (var (key, attributes) in clip.Children.Zip(xml.Elements().Select(child => child.Attributes())))
        {
            foreach (var attribute in attributes.Where(attribute => attribute.Name != "time"))
            {
                string moved = attribute.Name.LocalName;
                if (!keys.TryGetValue(moved, out var list))
                    keys[moved] = list = [];
                list.Add((key.Number("time", 0), key.Vector(moved, Vector3.Zero)));
            }
        }
        return keys;
    }

    // The right side does what the left side does, later by a share of the cycle.
    private static void Mirror(Dictionary<string, List<(float Time, Vector3 Value)>> keys, float later)
    {
        foreach (var (moved, list) in keys.ToArray())
        {
            string part = moved.Split('.')[0], kind = moved[part.Length..];
            if (!part.EndsWith('L'))
                continue;
            keys.TryAdd(part[..^1] + "R" + kind, [.. list.Select(key => ((key.Time + later) % 1, Reflect(kind, key.Value))).OrderBy(key => key.Item1)]);
        }

        static Vector3 Reflect(string kind, Vector3 value) => kind switch
        {
            "" => new(value.X, -value.Y, -value.Z),
            ".at" => value with { X = -value.X },
            _ => value,
        };
    }

    private static void Repeat(List<(float Time, Vector3 Value)> keys, int times)
    {
        var once = keys.ToArray();
        keys.Clear();
        for (int i = 0; i < times; i++)
            keys.AddRange(once.Select(key => ((key.Time + i) / times, key.Value)));
    }

    private static Clip ToClip(string name, Movement movement)
    {
        var parts = movement.Keys.Keys.Select(moved => moved.Split('.')[0]).Distinct();
        return new(name, movement.Seconds, movement.Stands, parts.ToDictionary(part => part, part => new ClipTrack(Curve(part), Curve(part + ".at"), Curve(part + ".scale"))));

        ClipCurve? Curve(string moved) => movement.Keys.TryGetValue(moved, out var keys)
            ? new([.. keys.Select(key => key.Time)], [.. keys.Select(key => key.Value)]) : null;
    }
}
