using System.Collections.Concurrent;
using System.Text.Json;

namespace Festival.Game.Framework;

/// <summary>
/// Configurations as JSON: fields by name, enumerations by member name, colours as "#RRGGBB",
/// assets by address. Where a class has variants, "$type" names the one that is meant.
/// </summary>
public static class ConfigFiles
{
    public const string Folder = "GameConfigs";

    /// <summary>What has been read ahead, until somebody asks for it. He may change it: the next one gets his own.</summary>
    private static readonly ConcurrentDictionary<string, object> Ahead = new();

    /// <returns>Null when there is no such asset.</returns>
    public static T? Load<T>(string name) where T : class
    {
        string path = Path.Combine(Session.Current.Options.ContentFolder, Folder, name + ".json");
        if (Ahead.TryRemove(path, out object? read))
            return (T)read;
        return File.Exists(path) ? (T?)Parse(typeof(T), File.ReadAllBytes(path)) : null;
    }

    /// <summary>Reads all of them for the next game.</summary>
    public static void ReadAhead(string contentFolder)
    {
        foreach (var type in typeof(ConfigFiles).Assembly.GetTypes())
            if (type.BaseType is { IsGenericType: true } parent && parent.GetGenericTypeDefinition() == typeof(GameConfig<>)
                && Path.Combine(contentFolder, Folder, type.Name + ".json") is var path && File.Exists(path)
                && Parse(type, File.ReadAllBytes(path)) is { } read)
                Ahead[path] = read;
    }

    /// <exception cref="JsonException">A field that the class doesn't have, or a value that doesn't fit it.</exception>
    public static object? Parse(Type type, ReadOnlySpan<byte> json) => new ConfigReader(json).Read(type);
}
