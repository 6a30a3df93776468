using Festival.Engine;

namespace Festival.Content.Models;

/// <summary>Builds the maps and everything else that is modelled.</summary>
public sealed class ModelStep : IContentStep
{
    /// <summary>Musicians on stage are small: half the sides and rows will do.</summary>
    private const float StageDetail = 0.5f;

    public IReadOnlyList<string> Sources => ["Models", "World"];

    public void Run(ContentBuild build)
    {
        var workshop = new ModelWorkshop(build);
        var work = new List<Action>();
        foreach (string name in workshop.SceneNames)
            Add($"world/{name}.scene", () => workshop.SceneRecipe(name), () => ModelFile.Write(workshop.Scene(name)));
        foreach (string name in workshop.Visitors)
            Add($"models/{name}.crowd", () => workshop.FigureRecipe(name), () => CrowdModel.Write(CrowdBaker.Bake(workshop, name)));
        foreach (string name in workshop.Musicians)
        {
            Add($"models/{name}.model", () => workshop.FigureRecipe(name), () => ModelFile.Write(workshop.MakeFigure(name).ToModel(name)));
            Add($"models/{name}-stage.model", () => workshop.FigureRecipe(name), () => ModelFile.Write(workshop.MakeFigure(name, StageDetail).ToModel(name)));
        }
        foreach (var prop in workshop.Props)
            Add($"models/{prop.Text("name")}.model", () => workshop.Recipe(prop.Xml), () => ModelFile.Write(workshop.Maker.Make(prop)));
        work.Add(() => build.Write(ClipSource.FileName, ClipSource.Write([.. workshop.Clips.Values])));
        if (workshop.Visitors.Length > 0)
            work.Add(() => build.Write("models/outfits.texture", Outfits.Bake(workshop.Library.Palette)));
        work.Add(() => new PictureMaker(build, workshop).WriteAll());
        Parallel.ForEach(work, action => Report(build, action));

        void Add(string path, Func<string> recipe, Func<byte[]> make) => work.Add(() => build.WriteCached(path, $"{path} {recipe()}", make));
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
}
