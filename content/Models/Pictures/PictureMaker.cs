using System.Numerics;
using Festival.Engine;
using SkiaSharp;

namespace Festival.Content.Models;

/// <summary>Takes the interface's pictures of musicians, buildings and maps from their models.</summary>
internal sealed class PictureMaker(ContentBuild build, ModelWorkshop workshop)
{
    private const int PortraitWidth = 260, PortraitHeight = 297, BuildingSize = 192, MapSize = 400;

    public void WriteAll()
    {
        var pictures = new List<(string Name, string Recipe, Func<SKBitmap> Take)>();
        foreach (string name in workshop.Musicians)
            pictures.Add((name, workshop.FigureRecipe(name), () => TakePortrait(name)));
        foreach (var element in workshop.Pictures)
            pictures.Add(element.Kind == "map"
                ? (element.Text("name")!, MapRecipe(element), () => TakeMap(element))
                : (element.Text("name")!, workshop.Recipe(element.Xml), () => TakeBuilding(element)));
        SpriteSheet.Write(build, "models", string.Concat(pictures.Select(picture => picture.Name + picture.Recipe)),
            () => [.. pictures.AsParallel().AsOrdered().Select(picture => BakedSprite.Cached(build, picture.Name, $"picture {picture.Name} {picture.Recipe}", 0, picture.Take))]);
    }

    public SKBitmap TakePortrait(string name)
    {
        var figure = workshop.MakeFigure(name);
        return Portrait.Take(figure, workshop.Clips[figure.Clip], PortraitWidth, PortraitHeight);
    }

    private SKBitmap TakeBuilding(TemplateElement element)
    {
        var arguments = element.Arguments();
        arguments.Remove("name");
        bool half = arguments.Remove("half");
        if (!workshop.Library.Has(element.Kind))
            throw element.Error($"There is no template {element.Kind}.");
        var shape = workshop.Shading.ShadeBuilding(workshop.Library.Build(element.Kind, arguments).Shape);
        if (half)
            shape = shape.Where(vertex => vertex.Position.X < 0);
        var (middle, size) = MapView.Frame(shape);
        return Picture.Draw(shape, MapView.At(middle, size * 1.02f), new Daylight(shape, MapView.Sun, MapView.Eye, middle, size), BuildingSize, BuildingSize);
    }

    /// <summary>The middle of the finished map.</summary>
    private SKBitmap TakeMap(TemplateElement element)
    {
        var middle = new Vector3(14, 0, 6);
        const float Height = 44;
        int width = (int)element.Number("width", MapSize), height = (int)element.Number("height", MapSize);
        var chosen = workshop.Levels(element.Text("levels")!);
        var view = new SceneArtView(workshop.Scene(chosen.Name.LocalName));
        foreach (var level in chosen.Attributes())
            view.Show(level.Name.LocalName, int.Parse(level.Value));
        var shape = new Shape();
        foreach (var mesh in view.Ground.Concat(view.Things))
            if (Vector3.Distance(mesh.Bounds.Center, middle) < Height * width / height + mesh.Bounds.Size.Length() / 2)
                shape.Append(mesh);
        var picture = Picture.Draw(shape, MapView.At(middle, Height, width / (float)height), new Daylight(shape, MapView.Sun, MapView.Eye, middle, Height * width / height), width, height);
        return element.Has("round") ? Round(picture) : picture;
    }

    private string MapRecipe(TemplateElement element)
    {
        var levels = workshop.Levels(element.Text("levels")!);
        return $"{element.Xml} {levels} {workshop.SceneRecipe(levels.Name.LocalName)}";
    }

    private static SKBitmap Round(SKBitmap picture)
    {
        const float Edge = 10;
        var round = new SKBitmap(picture.Info);
        using var canvas = new SKCanvas(round);
        using var white = new SKPaint { Color = SKColors.White, IsAntialias = true };
        using var fill = new SKPaint { IsAntialias = true, Shader = SKShader.CreateBitmap(picture, SKShaderTileMode.Clamp, SKShaderTileMode.Clamp) };
        float radius = picture.Width / 2f;
        canvas.Clear(SKColors.Transparent);
        canvas.DrawCircle(radius, radius, radius, white);
        canvas.DrawCircle(radius, radius, radius - Edge, fill);
        picture.Dispose();
        return round;
    }
}
