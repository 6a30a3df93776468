using System.Numerics;
using System.Xml.Linq;
using SkiaSharp;

namespace Festival.Content.Models;

/// <summary>Overviews for whoever changes models: every building at its levels, every musician.</summary>
internal sealed class ContactSheets(ModelWorkshop workshop, PictureMaker pictures, FontPackage letters)
{
    private const int Gap = 4;
    private static readonly SKColor Paper = new(0xFF, 0xF8, 0xEC), Writing = new(0x40, 0x38, 0x6A);
    private static readonly string[] Levels = ["1", "4", "8"];

    public void Write(string folder)
    {
        Directory.CreateDirectory(folder);
        var musicians = workshop.Musicians;
        WriteSheet(Path.Combine(folder, "musicians.png"), 8, 260, 297, [.. musicians.Select(name => (TitleOf(name), (Func<SKBitmap>)(() => pictures.TakePortrait(name))))]);

        var buildings = workshop.Library.Names.Where(name => workshop.Library.Template(name).Attribute("level") != null);
        WriteSheet(Path.Combine(folder, "buildings.png"), 12, 200, 180,
            [.. buildings.SelectMany(name => Levels.Select(level => ($"{name} {level}", (Func<SKBitmap>)(() => TakeBuilding(name, level, 200, 180)))))]);
        var others = workshop.Library.Names.Except(buildings).Except(musicians);
        WriteSheet(Path.Combine(folder, "others.png"), 12, 200, 180, [.. others.Select(name => (name, (Func<SKBitmap>)(() => TakeBuilding(name, null, 200, 180))))]);
    }

    /// <summary>From the map's camera, on a piece of lawn.</summary>
    private SKBitmap TakeBuilding(string name, string? level, int width, int height)
    {
        var shape = workshop.Shading.ShadeBuilding(workshop.Library.Build(name, level == null ? null : new Dictionary<string, string> { ["level"] = level }).Shape);
        if (shape.Vertices.Count == 0)
            return new(width, height);
        var (middle, size) = MapView.Frame(shape);
        size = MathF.Max(size * 1.2f, 1);
        var lawn = new Shape { Brush = new() { Color = workshop.Library.Palette["grass2"], Occlusion = 1, Sway = -1 } };
        lawn.Box(new(size * 4, 0.01f, size * 4), 0, Vector2.One);
        var all = new Shape();
        all.Append(shape, Matrix4x4.Identity);
        all.Append(lawn, Matrix4x4.CreateTranslation(0, -0.02f, 0));
        return Picture.Draw(all, MapView.At(middle, size, width / (float)height), new Daylight(all, MapView.Sun, MapView.Eye, middle, size * 1.5f), width, height);
    }

    private string TitleOf(string name) =>
        workshop.Library.Template(name).Document!.Nodes().OfType<XComment>().FirstOrDefault()?.Value.Split(',')[0].Trim() ?? name;

    private void WriteSheet(string file, int columns, int width, int height, IReadOnlyList<(string Title, Func<SKBitmap> Take)> cells)
    {
        const int TitleHeight = 18;
        var pictures = cells.SelectAtOnce(static cell => cell.Take());
        int rows = (cells.Count + columns - 1) / columns;
        using var sheet = new SKBitmap(columns * (width + Gap) + Gap, rows * (height + TitleHeight + Gap) + Gap);
        using var canvas = new SKCanvas(sheet);
        using var font = letters.FileWith('a')!.AtSize(15);
        using var paint = new SKPaint { Color = Writing, IsAntialias = true };
        using var backdrop = new SKPaint { Color = new(0xA6, 0xE4, 0xFF) };
        canvas.Clear(Paper);
        for (int i = 0; i < pictures.Length; i++)
        {
            int x = Gap + i % columns * (width + Gap), y = Gap + i / columns * (height + TitleHeight + Gap);
            canvas.DrawRect(x, y, width, height, backdrop);
            canvas.DrawBitmap(pictures[i], x, y, SKSamplingOptions.Default);
            canvas.DrawText(cells[i].Title, x + 2, y + height + TitleHeight - 5, SKTextAlign.Left, font, paint);
            pictures[i].Dispose();
        }
        using var data = sheet.Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(file, data.ToArray());
    }
}
