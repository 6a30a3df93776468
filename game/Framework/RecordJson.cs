using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Festival.Game.Framework;

/// <summary>The text of a save: one object, keys as the fields are written, numbers for enumerations, never null.</summary>
public static class RecordJson
{
    private static readonly JsonSerializerOptions Options = Create();
    private static readonly JsonSerializerOptions Finite = Create(new FiniteDouble(), new FiniteFloat());

    /// <param name="onlyFinite">Writes 0 for what is no number, instead of throwing.</param>
    public static byte[] Write(GameRecord record, bool onlyFinite = false) =>
        JsonSerializer.SerializeToUtf8Bytes(record, Info(onlyFinite ? Finite : Options));

    /// <param name="drop">Told of each value that is of another kind than its field: it is left out, and the rest is read.</param>
    /// <exception cref="JsonException">The text is no save at all, or nobody asked to have values left out.</exception>
    public static GameRecord Read(ReadOnlySpan<byte> text, Action<string>? drop = null)
    {
        JsonNode? tree = null;
        while (true)
        {
            try
            {
                return (tree == null ? JsonSerializer.Deserialize(text, Info(Options)) : tree.Deserialize(Info(Options))) ?? throw new JsonException("The save holds nothing.");
            }
            catch (JsonException error) when (drop != null && error.Path != null)
            {
                tree ??= JsonNode.Parse(text);
                if (!Remove(tree, error.Path))
                    throw;
                drop(error.Path);
            }
        }
    }

    /// <param name="path">As in "$.devZoneRecords[3].level".</param>
    private static bool Remove(JsonNode? tree, string path)
    {
        var steps = path.Split('.', '[', ']').Where(static step => step is not ("" or "$")).ToArray();
        if (steps.Length == 0)
            return false;
        var owner = steps[..^1].Aggregate(tree, static (node, step) => node is JsonArray list ? list[int.Parse(step, CultureInfo.InvariantCulture)] : node?[step]);
        if (owner is not JsonArray row)
            return owner is JsonObject record && record.Remove(steps[^1]);
        row.RemoveAt(int.Parse(steps[^1], CultureInfo.InvariantCulture));
        return true;
    }

    private static JsonTypeInfo<GameRecord> Info(JsonSerializerOptions options) => (JsonTypeInfo<GameRecord>)options.GetTypeInfo(typeof(GameRecord));

    private static JsonSerializerOptions Create(params JsonConverter[] converters)
    {
        var options = new JsonSerializerOptions { IncludeFields = true, TypeInfoResolver = RecordJsonContext.Default.WithAddedModifier(KeepDefaults) };
        foreach (var converter in converters)
            options.Converters.Add(converter);
        return options;
    }

    private static void KeepDefaults(JsonTypeInfo info)
    {
        foreach (var property in info.Properties)
        {
            if (property.PropertyType.IsValueType || property.Set is not { } set)
                continue;
            property.Set = (owner, value) =>
            {
                if (value != null)
                    set(owner, value);
            };
        }
    }

    private sealed class FiniteDouble : JsonConverter<double>
    {
        public override double Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => reader.GetDouble();
        public override void Write(Utf8JsonWriter writer, double value, JsonSerializerOptions options) => writer.WriteNumberValue(double.IsFinite(value) ? value : 0);
    }

    private sealed class FiniteFloat : JsonConverter<float>
    {
        public override float Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => reader.GetSingle();
        public override void Write(Utf8JsonWriter writer, float value, JsonSerializerOptions options) => writer.WriteNumberValue(float.IsFinite(value) ? value : 0);
    }
}

[JsonSerializable(typeof(GameRecord))]
[JsonSourceGenerationOptions(IncludeFields = true, GenerationMode = JsonSourceGenerationMode.Metadata)]
internal sealed partial class RecordJsonContext : JsonSerializerContext;
