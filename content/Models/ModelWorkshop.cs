using Festival.Engine;

namespace Festival.Content.Models;

/// <summary>All sources of models together, read when they are first needed.</summary>
internal sealed class ModelWorkshop
{
    private readonly Lazy<TemplateLibrary> _library;
    private readonly Lazy<IReadOnlyDictionary<string, Clip>> _clips;

    public ModelWorkshop(ContentBuild build)
    {
        _library = new(() => new(new Palette(Path.Combine(build.Source, "Models", "palette.txt")), build.Files("Models/Templates", "*.xml")));
        _clips = new(() => ClipReader.Read(Path.Combine(build.Source, "Models", "clips.xml")));
        Props = [.. new TemplateElement(TemplateLibrary.Load(Path.Combine(build.Source, "Models", "props.xml")), new Dictionary<string, string>()).Children];
        Shading = new(build);
        Musicians = [.. build.Files("Models/Templates", "musician*.xml").Select(file => Path.GetFileNameWithoutExtension(file)!)];
        Visitors = [.. build.Files("Models/Templates", "visitor??.xml").Select(file => Path.GetFileNameWithoutExtension(file)!)];
    }

    public TemplateLibrary Library => _library.Value;
    public IReadOnlyDictionary<string, Clip> Clips => _clips.Value;
    public Shading Shading { get; }

    /// <summary>What the game places itself.</summary>
    public TemplateElement[] Props { get; }

    public string[] Musicians { get; }
    public string[] Visitors { get; }

    public Figure MakeFigure(string name, float detail = 1) => Figure.Make(Library.Build(name, detail: detail), Clips["rest"], Shading);
}
