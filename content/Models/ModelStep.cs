using System.Security.Cryptography;
using System.Text;
using Festival.Engine;

namespace Festival.Content.Models;

/// <summary>Builds the maps and everything else that is modelled.</summary>
public sealed class ModelStep : IContentStep
{
    /// <summary>Musicians on stage are small: half the sides and rows will do.</summary>
    private const float StageDetail = 0.5f;

    public void Run(ContentBuild build)
    {
        // Any change to a template or to the code below may change anything built here.
        string sources = HashOf([.. build.Files("Models", "*.*"), .. build.Files("../engine/Graphics/Models", "*.cs"), .. build.Files("../engine/Animation/Clips", "*.cs")]);
        var workshop = new ModelWorkshop(build);
        var maker = new Lazy<ModelMaker>(() => new(workshop.Library, workshop.Shading));

        var work = new List<Action>();
        foreach (string file in Directory.GetFiles(Path.Combine(build.Source, "World"), "*.xml"))
            Add($"world/{Path.GetFileNameWithoutExtension(file)}.scene", () => ModelFile.Write(new SceneBuilder(maker.Value, file).Build()), HashOf([file]));
        Add(ClipSource.FileName, () => ClipSource.Write([.. workshop.Clips.Values]));
        Add("models/outfits.texture", () => Outfits.Bake(workshop.Library.Palette));
        foreach (string name in workshop.Visitors)
            Add($"models/{name}.crowd", () => CrowdModel.Write(CrowdBaker.Bake(workshop, name)));
        foreach (string name in workshop.Musicians)
        {
            Add($"models/{name}.model", () => ModelFile.Write(workshop.MakeFigure(name).ToModel(name)));
            Add($"models/{name}-stage.model", () => ModelFile.Write(workshop.MakeFigure(name, StageDetail).ToModel(name)));
        }
        foreach (var prop in workshop.Props)
            Add($"models/{prop.Text("name")}.model", () => ModelFile.Write(maker.Value.Make(prop)));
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

    private static string HashOf(IReadOnlyList<string> files)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (string file in files)
        {
            hash.AppendData(Encoding.UTF8.GetBytes(Path.GetFileName(file)));
            hash.AppendData(File.ReadAllBytes(file));
        }
        return Convert.ToHexString(hash.GetHashAndReset());
    }
}
