using System.Security.Cryptography;
using Festival.Engine;

namespace Festival.Content.Models;

/// <summary>Builds the maps and everything else that is modelled.</summary>
public sealed class ModelStep : IContentStep
{
    public void Run(ContentBuild build)
    {
        string sources = HashOf([.. build.Files("Models", "*.*"), .. build.Files("../engine/Graphics/Models", "*.cs")]);
        var library = new Lazy<TemplateLibrary>(() =>
            new(new Palette(Path.Combine(build.Source, "Models", "palette.txt")), build.Files("Models/Templates", "*.xml")));
        var maker = new Lazy<ModelMaker>(() => new(library.Value, new Shading(build)));

        foreach (string file in Directory.GetFiles(Path.Combine(build.Source, "World"), "*.xml"))
            Report(build, () => build.Write($"world/{Path.GetFileNameWithoutExtension(file)}.scene",
                build.Cached($"scene {sources} {HashOf([file])}", () => ModelFile.Write(new SceneBuilder(maker.Value, file).Build()))));
    }

    private static void Report(ContentBuild build, Action work)
    {
        try
        {
            work();
        }
        catch (Exception error) when (Unwrap(error) is TemplateException mistake)
        {
            build.Error(mistake.File, mistake.Line, mistake.Message);
        }
    }

    private static Exception Unwrap(Exception error) => error is AggregateException { InnerException: { } inner } ? Unwrap(inner) : error;

    private static string HashOf(IReadOnlyList<string> files)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (string file in files)
            hash.AppendData(File.ReadAllBytes(file));
        return Convert.ToHexString(hash.GetHashAndReset());
    }
}
