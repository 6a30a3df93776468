using Festival.Engine;

namespace Festival.Content.Models;

/// <summary>Builds the maps and everything else that is modelled.</summary>
public sealed class ModelStep : IContentStep
{
    public void Run(ContentBuild build)
    {
        try
        {
            var library = new TemplateLibrary(new Palette(Path.Combine(build.Source, "Models", "palette.txt")), build.Files("Models/Templates", "*.xml"));
            var maker = new ModelMaker(library, new Shading(build));
            foreach (string file in Directory.GetFiles(Path.Combine(build.Source, "World"), "*.xml"))
                build.Write($"world/{Path.GetFileNameWithoutExtension(file)}.scene", ModelFile.Write(new SceneBuilder(maker, file).Build()));
        }
        catch (Exception error) when (Unwrap(error) is TemplateException mistake)
        {
            build.Error(mistake.File, mistake.Line, mistake.Message);
        }
    }

    private static Exception Unwrap(Exception error) => error is AggregateException { InnerException: { } inner } ? Unwrap(inner) : error;
}
