using System.Text.Json;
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

    public static GameRecord Read(ReadOnlySpan<byte> text) =>
        JsonSerializer.Deserialize(text, Info(Options)) ?? throw new JsonException("The save holds nothing.");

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
