using System.Text;

namespace Festival.Content;

/// <summary>Keeps NOTICES.txt in the repository true: whose fonts, drawings and libraries go out with the game, and on which terms.</summary>
public sealed class NoticesStep : IContentStep
{
    private static readonly string[] Fonts = ["baloo-2", "nunito", "noto-sans-jp", "noto-sans-kr", "noto-sans-sc", "noto-sans-tc"];
    private static readonly string[] IconSets = ["fluent-emoji", "ph"];

    // These packages bring no licence file of their own.
    private static readonly Work[] Libraries =
    [
        new("Dear ImGui (debug console)", "Copyright (c) 2014-2025 Omar Cornut", "MIT"),
        new("ImGui.NET (debug console)", "Copyright (c) 2017 Eric Mellino and ImGui.NET contributors", "MIT"),
        new("raylib (window, drawing, sound)", "Copyright (c) 2013-2025 Ramon Santamaria (@raysan5)", "Zlib"),
        new("Raylib-cs (window, drawing, sound)", "Copyright (c) 2018-2025 Chris Dill and contributors", "Zlib"),
    ];

    private readonly record struct Work(string Name, string Copyright, string Terms);

    public IReadOnlyList<string> Sources => ["Notices", "../NOTICES.txt"];

    public void Run(ContentBuild build)
    {
        string terms = Path.Combine(build.Source, "Notices");
        var packages = new NodePackages(build.Source);
        Work[] works = [.. Fonts.Select(name => Font(packages, name)), .. IconSets.Select(name => Icons(packages, name)), .. Libraries];
        var text = new StringBuilder("The game contains these works of others.\n");
        foreach (var group in works.GroupBy(work => work.Terms))
        {
            text.Append('\n').Append('=', 78).Append("\n\n");
            foreach (var work in group)
                text.Append($"{work.Name}\n    {work.Copyright}\n");
            string file = Path.Combine(terms, $"{group.Key}.txt");
            text.Append('\n').Append((File.Exists(file) ? File.ReadAllText(file) : group.Key).Trim()).Append('\n');
        }

        string notices = Path.Combine(build.Source, "..", "NOTICES.txt");
        if (File.Exists(notices) && File.ReadAllText(notices) == text.ToString())
            return;
        File.WriteAllText(notices, text.ToString());
        build.Error(Path.GetFullPath(notices), 1, "The notices no longer fitted the packages. They are written anew: commit them and build again.");
    }

    private static Work Font(NodePackages packages, string name)
    {
        string package = $"@fontsource-variable/{name}";
        using var about = packages.Json(package, "metadata.json");
        string licence = File.ReadAllText(Path.Combine(packages.Folder(package), "LICENSE")).ReplaceLineEndings("\n");
        int firstLine = licence.IndexOf('\n');
        return new($"{about.RootElement.GetProperty("family")} (font)", licence[..firstLine], licence[firstLine..]);
    }

    private static Work Icons(NodePackages packages, string name)
    {
        using var about = packages.Json($"@iconify-json/{name}", "info.json");
        var root = about.RootElement;
        return new($"{root.GetProperty("name")} (drawings)", $"Copyright (c) {root.GetProperty("author").GetProperty("name")}",
            root.GetProperty("license").GetProperty("spdx").GetString()!);
    }
}
