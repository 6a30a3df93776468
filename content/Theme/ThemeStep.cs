namespace Festival.Content;

/// <summary>Hands the theme to the game, which reads it as it is.</summary>
public sealed class ThemeStep : IContentStep
{
    public IReadOnlyList<string> Sources => ["Theme"];

    public void Run(ContentBuild build) => build.Write("Theme/theme.xml", File.ReadAllBytes(Path.Combine(build.Source, "Theme", "theme.xml")));
}
