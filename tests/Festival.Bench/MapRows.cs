using Festival.Engine;
using Festival.Game;
using Festival.Game.Sim;
using Festival.Testing;

namespace Festival.Bench;

/// <summary>The finished festival, from as far away as the player can go. With a screen, what drawing it costs as well.</summary>
internal sealed class MapRows : BenchRows
{
    protected override void Measure()
    {
        bool hasScreen = !OperatingSystem.IsLinux() || Environment.GetEnvironmentVariable("DISPLAY") is not (null or "");
        using var game = GameHost.Start(new GameOptions { SkipGuides = true, Window = hasScreen });
        FullFestival.Build();
        Row("Map: a stage grows, and goes back", () => Rebuild(game), times: 5, warmUp: 1);
        for (int map = 1; map <= 3; map++)
        {
            FullFestival.Travel(game, map);
            FullFestival.Build();
            MeasureFrame(game, $"Map {map}{(hasScreen ? " in a window" : "")}");
        }
    }

    private void MeasureFrame(GameHost game, string name)
    {
        var map = SimManager.Instance;
        map.MainCamera!.DirectSet(new(10, 0, 0), map.MainCamera.sizeMinMax.Y);
        var picture = new RenderPass();
        var renderer = map.FindOnMap<MapArt>()[0].Object.GetComponent<SceneArtRenderer>()!;
        renderer.Draw(picture, new CameraView(App.Instance.MainCamera));
        Row($"{name}, {picture.Commands.Length} draw calls for the art", () => game.Frame(), times: 30, warmUp: 5);
        renderer.Enabled = false;
        Row($"{name}, without the art", () => game.Frame(), times: 30, warmUp: 5);
    }

    private static void Rebuild(GameHost game)
    {
        var view = SimManager.Instance.FindOnMap<MapArt>()[0].View;
        view.Show("a1010", 1);
        game.Frame();
        view.Show("a1010", 8);
        game.Frame();
    }
}
