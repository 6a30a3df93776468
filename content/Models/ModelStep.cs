using Festival.Engine;

namespace Festival.Content.Models;

/// <summary>Builds the maps and everything else that is modelled, and takes pictures of it.</summary>
public sealed class ModelStep : IContentStep
{
    /// <summary>Musicians on stage are small: half the sides and rows will do.</summary>
    private const float StageDetail = 0.5f;

    public IReadOnlyList<string> Sources => ["Models", "World"];

    public bool RunsAlone => true;

    public void Run(ContentBuild build)
    {
        var workshop = new ModelWorkshop(build);
        var pictures = new PictureMaker(build, workshop);
        // What takes longest comes first.
        List<Action> work = [.. workshop.SceneNames.Select(name => (Action)(() => WriteScene(build, workshop, pictures, name))), .. pictures.Sheets];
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
        workshop.Do(work);
        workshop.Do([pictures.WriteMaps]);

        void Add(string path, Func<string> recipe, Func<byte[]> make) => work.Add(() => build.WriteCached(path, $"{path} {recipe()}", make));
    }

    /// <summary>Writes a scene and takes the pictures of it. It is too large to be kept for later.</summary>
    private static void WriteScene(ContentBuild build, ModelWorkshop workshop, PictureMaker pictures, string name)
    {
        var scene = new Lazy<SceneArt>(() => workshop.BuildScene(name));
        build.WriteCached($"world/{name}.scene", $"world/{name}.scene {workshop.SceneRecipe(name)}", () => ModelFile.Write(scene.Value));
        pictures.TakeMaps(name, scene);
    }
}
