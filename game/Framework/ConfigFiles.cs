using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Festival.Game.Framework;

/// <summary>
/// Configurations as JSON: fields by name, enumerations by member name, colours as "#RRGGBB",
/// assets by address. Where a class has variants, "$type" names the one that is meant.
/// </summary>
public static class ConfigFiles
{
    public const string Folder = "GameConfigs";

    private static readonly JsonSerializerOptions Options = new()
    {
        IncludeFields = true,
        IgnoreReadOnlyProperties = true,
        RespectNullableAnnotations = true,
        AllowOutOfOrderMetadataProperties = true,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        ReadCommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { AddVariants } },
        Converters = { new JsonStringEnumConverter(), new TextConverter<Color32>(Color32.Parse), new TextConverter<AssetPathRef>(address => new AssetPathRef(address)) },
    };

    /// <returns>Null when there is no such asset.</returns>
    public static T? Load<T>(string name) where T : class
    {
        string path = Path.Combine(Session.Current.Options.ContentFolder, Folder, name + ".json");
        return File.Exists(path) ? (T?)Parse(typeof(T), File.ReadAllBytes(path)) : null;
    }

    /// <summary>Finds out how all classes of configurations are read, which takes far longer than reading them.</summary>
    public static void ReadAhead(string contentFolder)
    {
        foreach (var type in typeof(ConfigFiles).Assembly.GetTypes())
            if (type.BaseType is { IsGenericType: true } parent && parent.GetGenericTypeDefinition() == typeof(GameConfig<>)
                && Path.Combine(contentFolder, Folder, type.Name + ".json") is var path && File.Exists(path))
                Parse(type, File.ReadAllBytes(path));
    }

    /// <exception cref="JsonException">A field that the class doesn't have, or a value that doesn't fit it.</exception>
    public static object? Parse(Type type, ReadOnlySpan<byte> json) => JsonSerializer.Deserialize(json, type, Options);

    private static void AddVariants(JsonTypeInfo info)
    {
        if (info.Kind != JsonTypeInfoKind.Object || !info.Type.IsAbstract)
            return;
        info.PolymorphismOptions = new JsonPolymorphismOptions();
        foreach (var type in info.Type.Assembly.GetTypes())
            if (type.IsSubclassOf(info.Type) && !type.IsAbstract)
                info.PolymorphismOptions.DerivedTypes.Add(new JsonDerivedType(type, type.Name));
    }

    private sealed class TextConverter<T>(Func<string, T> parse) : JsonConverter<T>
    {
        public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            try
            {
                return parse(reader.GetString() ?? "");
            }
            catch (FormatException error)
            {
                throw new JsonException(error.Message, error);
            }
        }

        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) => throw new NotSupportedException();
    }
}
