namespace Festival.Engine;

/// <summary>Finds the built content: beside the program when it is published, in the repository while developing.</summary>
public static class ContentFolder
{
    /// <summary>The builder's own notes.</summary>
    public const string StampName = "built.stamp";

    /// <exception cref="ContentException">There is none.</exception>
    public static string Find()
    {
        string beside = Path.Combine(AppContext.BaseDirectory, "content");
        if (File.Exists(Path.Combine(beside, StampName)))
            return beside;
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
        {
            string built = Path.Combine(folder.FullName, "artifacts", "content");
            if (Directory.Exists(built))
                return built;
        }
        throw new ContentException("The game's content is not built. Run: dotnet build");
    }
}
