using System.Text.Json;
using Festival.Game.Framework;

namespace Festival.Content.Configs;

/// <summary>Checks every configuration against its class, and writes one for each class: what nobody tuned keeps the class's values.</summary>
public sealed class ConfigStep : IContentStep
{
    private static readonly byte[] Untouched = "{}"u8.ToArray();

    public IReadOnlyList<string> Sources => ["Configs", "../game"];

    public void Run(ContentBuild build)
    {
        var classes = typeof(GameConfig<>).Assembly.GetTypes()
            .Where(type => type == typeof(BuildRuntimeConfig) || type.BaseType is { IsGenericType: true } parent && parent.GetGenericTypeDefinition() == typeof(GameConfig<>))
            .ToDictionary(type => type.Name);
        var missing = new HashSet<string>(classes.Keys);
        foreach (string file in build.Files("Configs", "*.json"))
        {
            string name = Path.GetFileNameWithoutExtension(file);
            string[] parts = name.Split('_', 2);
            if (!classes.TryGetValue(parts[0], out var type) || parts.Length > 1 && !IsVariant(parts[1]))
            {
                build.Error(file, 1, $"There is no configuration {name}.");
                continue;
            }
            byte[] json = File.ReadAllBytes(file);
            if (Check(build, file, type, json))
                build.Write($"{ConfigFiles.Folder}/{name}.json", json);
            missing.Remove(name);
        }
        foreach (string name in missing)
            build.Write($"{ConfigFiles.Folder}/{name}.json", Untouched);
    }

    private static bool IsVariant(string name) => Enum.IsDefined(typeof(GameBuildSdkTargetType), name) || Enum.IsDefined(typeof(GameBranchType), name);

    private static bool Check(ContentBuild build, string file, Type type, byte[] json)
    {
        try
        {
            if (ConfigFiles.Parse(type, json) != null)
                return true;
            build.Error(file, 1, "The file holds nothing.");
        }
        catch (JsonException error)
        {
            build.Error(file, (int)(error.LineNumber ?? 0) + 1, error.Message);
        }
        return false;
    }
}
