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
        foreach (string name in workshop.Musicians.Concat(workshop.Costumes))
        {
            Add($"models/{name}.model", () => workshop.FigureRecipe(name), () => ModelFile.Write(workshop.MakeFigure(name).ToModel(name)));
            Add($"models/{name}-stage.model", () => workshop.FigureRecipe(name), () => ModelFile.Write(workshop.MakeFigure(name, StageDetail).ToModel(name)));
        }
        foreach (var prop in workshop.Props)
            Add($"models/{prop.Text("name")}.model", () => workshop.Recipe(prop.Xml), () => ModelFile.Write(workshop.Maker.Make(prop)));
        work.Add(() => build.Write(ClipSource.FileName, ClipSource.Write([.. workshop.Clips.Values])));
        if (workshop.Visitors.Length > 0)
            work.Add(() => build.Write("models/outfits.texture", Outfits.Bake(workshop.Library.Palette)));
        var pictures = new PictureMaker(build, workshop);
        work.Add(pictures.WriteAll);
        work.Add(() => WritePortraits(build, workshop, pictures));
        Parallel.ForEach(work, action => Report(build, action));

        void Add(string path, Func<string> recipe, Func<byte[]> make) => work.Add(() => build.WriteCached(path, $"{path} {recipe()}", make));
    }

    /// <summary>Costumes have a texture of their own: they are seldom seen.</summary>
    private static void WritePortraits(ContentBuild build, ModelWorkshop workshop, PictureMaker pictures)
    {
        var recipes = workshop.Costumes.ToDictionary(name => name, name => $"picture {name} {workshop.PictureTools} {workshop.FigureRecipe(name)}");
        SpriteSheet.Write(build, "costumes", string.Concat(recipes.Values),
            () => [.. workshop.Costumes.AsParallel().AsOrdered().Select(name => BakedSprite.Cached(build, name, recipes[name], 0, () => pictures.TakePortrait(name)))]);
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
