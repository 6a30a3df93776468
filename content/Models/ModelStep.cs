using Festival.Engine;

namespace Festival.Content.Models;

/// <summary>Builds the maps and everything else that is modelled.</summary>
public sealed class ModelStep : IContentStep
{
    /// <summary>Musicians on stage are small: half the sides and rows will do.</summary>
    private const float StageDetail = 0.5f;

    public void Run(ContentBuild build)
    {
        string sources = ModelWorkshop.HashSources(build);
        var workshop = new ModelWorkshop(build);
        string world = ModelWorkshop.HashOf(build.Files("World", "*.xml"));

        var work = new List<Action>();
        foreach (string name in workshop.SceneNames)
            Add($"world/{name}.scene", () => ModelFile.Write(workshop.Scene(name)), world);
        Add(ClipSource.FileName, () => ClipSource.Write([.. workshop.Clips.Values]));
        if (workshop.Visitors.Length > 0)
            Add("models/outfits.texture", () => Outfits.Bake(workshop.Library.Palette));
        foreach (string name in workshop.Visitors)
            Add($"models/{name}.crowd", () => CrowdModel.Write(CrowdBaker.Bake(workshop, name)));
        foreach (string name in workshop.Musicians)
        {
            Add($"models/{name}.model", () => ModelFile.Write(workshop.MakeFigure(name).ToModel(name)));
            Add($"models/{name}-stage.model", () => ModelFile.Write(workshop.MakeFigure(name, StageDetail).ToModel(name)));
        }
        foreach (var prop in workshop.Props)
            Add($"models/{prop.Text("name")}.model", () => ModelFile.Write(workshop.Maker.Make(prop)));
        work.Add(() => Report(build, () => new PictureMaker(build, workshop).WriteAll($"{sources} {world}")));
        Parallel.ForEach(work, action => action());

        void Add(string path, Func<byte[]> make, string recipe = "") => work.Add(() => Report(build, () => build.Write(path, build.Cached($"{path} {sources} {recipe}", make))));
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
